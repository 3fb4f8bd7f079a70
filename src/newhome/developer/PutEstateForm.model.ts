/*
 * Holds the form in which a developer lists a project, and files it. Typed and chosen values
 * gather in `form`, while each picture has a model of its own; `list` joins them, refuses gaps and
 * sends the result. `confirm` is the way in: it asks first and then runs `list` through the screen
 * visit. The city arrives as an event from another screen.
 */
import { emit } from '#/core/events';
import { makeModel } from '#/core/model';
import type { EstateListingForm } from '#/core/records/newHome';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { showModal, showSheetOptions, showToast } from '#/platform/dialogs';
import { NewEstateService } from '#/services/api/NewEstateService';
import { PictureFieldModel } from '#/ui/form/picture/PictureField.model';
import { submit } from '#/ui/form/submit';

/**
 * The order is that of the sheet, whose answer is used as an index into this array. The numbers
 * are what the form stores as `propertyType`, so rows may be moved but not renumbered.
 */
const PROPERTY_TYPES = Object.entries({
  住宅: 2,
  底楼商户: 3,
  商业: 4,
  厂房: 5,
  地皮: 6,
  别墅: 7,
  写字楼: 8,
  车位: 9,
  其它: 1,
});

type Fields = Omit<EstateListingForm, 'coverImage' | 'houseTypeImage'>;
export type NumberField = 'averagePrice' | 'totalPrice' | 'houseTypeArea';

export class PutEstateFormModel {
  /**
   * An empty string means "not filled in yet", and `list` refuses the form while one is left.
   * `licence` is a boolean and so never counts as a gap.
   */
  form: Fields = {
    estateName: '',
    averagePrice: '',
    totalPrice: '',
    cityName: '',
    cityCode: '',
    address: '',
    propertyType: '',
    propertyTypeName: '',
    name: '',
    mobile: '',
    licence: true,
    houseTypeArea: '',
  };
  readonly coverImage = new PictureFieldModel();
  readonly houseTypeImage = new PictureFieldModel();

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
    // Name and code are set together, so the city shown is the one that is sent.
    visit.listen('getChooseCity', ({ city, city_code }) => this.change({ cityName: city, cityCode: city_code }));
  }

  change(fields: Partial<Fields>): void {
    this.form = { ...this.form, ...fields };
  }

  /**
   * One wrong character empties the whole field: "120" is kept, "12.5" becomes "" with a toast. An
   * empty text matches the pattern too, so clearing the field brings no toast.
   */
  typeNumber(field: NumberField, text: string): void {
    const isWhole = /^\d*$/.test(text);
    if (!isWhole) showToast('请输入整数！');
    this.change({ [field]: isWhole ? text : '' });
  }

  async choosePropertyType(): Promise<void> {
    const names = PROPERTY_TYPES.map(([name]) => name);
    // An answer that is no index of the array finds no row, and the earlier choice stays.
    const choice = PROPERTY_TYPES[await showSheetOptions('选择物业类型', names)];
    if (choice) this.change({ propertyTypeName: choice[0], propertyType: choice[1] });
  }

  async confirm(): Promise<void> {
    const [, confirmed] = await showModal('确定放盘吗？', 2, '温馨提示', { confirmButton: '确定' });
    if (confirmed) await this.visit.onceForGood('list', this.list);
  }

  /**
   * Gives true only when the listing is filed, and false for a gap or a missing reply; in both of
   * those cases the form stays open with its contents.
   */
  private async list(): Promise<boolean> {
    const listing = { ...this.form, coverImage: this.coverImage.address, houseTypeImage: this.houseTypeImage.address };
    if (Object.values(listing).includes('')) {
      showToast('请完善表单信息！');
      return false;
    }
    const request = sendOnce({
      form: this.visit,
      about: ['project listing', listing.cityCode, listing.estateName],
      content: listing,
      send: () => NewEstateService.putEstate({ ...listing }),
      // Finds out whether the listing has arrived by looking for its cover image among the city's
      // listings. A match gives `{}`, which is truthy and so passes for a reply below; otherwise
      // the result is `false`.
      findOut: async () => {
        const query = { page: 1, itemsPerPage: 10, cityCode: listing.cityCode };
        const listed = rowsOf((await NewEstateService.putEstateList(query)).data);
        // Every upload has an address of its own.
        return listed.some(({ coverImage }) => coverImage === listing.coverImage) && {};
      },
    });
    const reply = await submit('提交中···', request, { visit: this.visit });
    // Comes before the reply is checked, so the list is told to refresh even when no reply came.
    emit('refreshPutEstateList', '');
    if (!reply) return false;
    this.visit.close();
    return true;
  }
}
