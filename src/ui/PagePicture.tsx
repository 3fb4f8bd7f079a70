import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Picture } from './Picture';

interface Props {
  source: string;
  label?: string;
}

/** A picture that takes the place of a page: as wide as that and never distorted, so what is higher scrolls. */
export function PagePicture({ source, label }: Props) {
  const [aspectRatio, setAspectRatio] = useState<number>();
  return (
    <ScrollView contentContainerStyle={!aspectRatio && styles.page}>
      <Picture
        source={source}
        fit="cover"
        contentPosition="top"
        label={label}
        onLoad={({ width, height }) => setAspectRatio(width / height)}
        style={aspectRatio ? { aspectRatio } : styles.page}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
});
