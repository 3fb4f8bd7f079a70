/*
 * Draws the search for a department as a text field above a list of results. A request goes out
 * when the field is submitted, not at each keystroke, and a tap on a row hands that row's
 * department to the model. The wording of the header and the field comes from the route's
 * parameters, so the opening screen decides it.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { SearchField } from '#/ui/form/SearchField';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { LoadedRows } from '#/ui/page/states/LoadedRows';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { SearchPageByTypeModel } from './SearchPageByType.model';

export default observer(function SearchPageByTypeScreen(params: RouteParams['searchPageByType']) {
  // `type` and `search` are passed on unwrapped and need the model to keep them bound. `pick` gets
  // a function for each row, because it has to know the department.
  const picker = useModel((visit) => new SearchPageByTypeModel(visit, params));
  // With `handled`, the first tap on a row counts even while the keyboard is open, instead of only
  // closing it.
  return (
    <RenderRoot>
      <PageHeader title={params.title || '选择列表'} noSplit />
      <View style={styles.search}>
        <SearchField
          placeholder={params.placeholder}
          value={picker.text}
          onChangeText={picker.type}
          onSubmitEditing={picker.search}
        />
      </View>
      <ScrollView keyboardShouldPersistTaps="handled">
        <LoadedRows record={picker.found} none={<EmptyPicture text="没有搜索到任何信息" style={styles.empty} />}>
          {(departments) =>
            departments.map((department, index) => (
              <DepartmentItem key={index} name={department.name} onPress={() => picker.pick(department)} />
            ))
          }
        </LoadedRows>
      </ScrollView>
    </RenderRoot>
  );
});

/**
 * A department without a name still gets its row, empty but tappable.
 */
function DepartmentItem({ name, onPress }: { name: string | undefined; onPress: () => void }) {
  return (
    <Tap feedback="shade" onPress={onPress} style={styles.row}>
      <Text style={CStyle.label}>{name}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  search: { ...CFlex.row, ...CFlex.sc, height: 48, paddingHorizontal: 15 },
  row: { ...CStyle.border_bottom, justifyContent: 'center', height: 50, paddingHorizontal: 15 },
  empty: { paddingTop: 80 },
});
