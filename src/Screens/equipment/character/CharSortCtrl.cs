using ClientLogic.Data;
using Game.Core;

namespace Screens.Equipment;

/// <summary>Sorts the bag by quality or by place. The choice is stored, and holds for all lists of items.</summary>
public sealed partial class CharSortCtrl : Component
{
    private const string OrderSetting = "charui_sort_local";

    /// <summary>The two orders, each with the columns that it compares one after the other.</summary>
    private static readonly (string Name, (Func<Equip_equip, int> Value, bool GreaterFirst)[] Columns)[] orders =
    [
        ("EquipUI_Sort_Quality",
            [(r => r.PropType, false), (r => r.Quality, true), (r => r.SubQuality, true),
                (r => r.StepLevel, true), (r => r.Position, false), (r => r.Type, false)]),
        ("EquipUI_Sort_Position",
            [(r => r.PropType, false), (r => r.Position, false), (r => r.Type, true),
                (r => r.Quality, true), (r => r.SubQuality, true), (r => r.StepLevel, true)]),
    ];

    [View] private ButtonCtrl Button_Sort = null!;
    [View] private Label Text_Sort = null!;

    private EquipType equipType = EquipType.eAll;

    /// <summary>Gets the newly sorted items when the player has changed the order.</summary>
    public Action<List<DItem>>? OnButtonClick { get; set; }

    public static int mSortType { get => PlayerPrefsEncrypt.GetInt(OrderSetting); set => PlayerPrefsEncrypt.SetInt(OrderSetting, value); }

    public List<DItem> GetList(EquipType type)
    {
        equipType = type;
        return mSortType is 0 or 1 ? Sort(Save.GetProps((int)type, withWorn: false), mSortType) : [];
    }

    /// <summary>Sorts items by quality, whatever order the player has chosen for his bag.</summary>
    public static List<DItem> SortByQuality(IEnumerable<DItem> items) => Sort(items, order: 0);

    public void OnLanguageChange() => Text_Sort.Text = Text(orders[mSortType & 1].Name);

    protected override void Awake()
    {
        Button_Sort.IsSwitch = true;
        Button_Sort.onClick = () =>
        {
            if (OnButtonClick is null)
                return;
            mSortType = (mSortType + 1) & 1;
            OnLanguageChange();
            OnButtonClick(GetList(equipType));
        };
    }

    private static List<DItem> Sort(IEnumerable<DItem> items, int order) =>
        [.. items.Order(Comparer<DItem>.Create((a, b) => Compare(a, b, orders[order].Columns)))];

    private static int Compare(DItem a, DItem b, (Func<Equip_equip, int> Value, bool GreaterFirst)[] columns)
    {
        var rows = Tables.Equip_equip;
        if (rows.GetBeanById((int)a.ItemID) is not { } first)
            return 1;
        if (rows.GetBeanById((int)b.ItemID) is not { } second)
            return -1;
        foreach (var (value, greaterFirst) in columns)
        {
            var order = value(first).CompareTo(value(second));
            if (order != 0)
                return greaterFirst ? -order : order;
        }

        return a.ItemID.CompareTo(b.ItemID);
    }
}
