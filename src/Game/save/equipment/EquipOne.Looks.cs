using Engine.Ui;
using Game.Services;
using static TableTool.Goods_goods;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>How the item is named, described and pictured.</summary>
    public sealed partial class EquipOne
    {
        public int IdBase => data?.EquipIcon ?? 0;

        /// <summary>The id of the icon. Equipment has the icon of the first item in its family, a stack has its own.</summary>
        public int IconBase => Overlying ? IdBase : IdBase / 100 * 100 + 1;

        public Color qualityColor => QualityColors(Quality);

        public bool ShowQualityGoldImage => !Overlying && Quality == 5;

        public string NameOnlyString => NameOf(data);

        public string NameString
        {
            get
            {
                if (Overlying)
                    return NameOnlyString;
                var name = data is { } item ? Text($"装备名称{item.EquipIcon}") : "";
                return $"{QualityString}·{name}";
            }
        }

        public string QualityString => data switch
        {
            { Quality: >= 1, SubQuality: > 0 } item => Text($"equip_quality_{item.Quality}_SubQuality_{item.SubQuality}"),
            { Quality: >= 1 } item => Text($"equip_quality_{item.Quality}"),
            _ => "",
        };

        public string InfoString => data is { } item ? Text($"装备描述{item.EquipTips}") : "";

        public string SpecialInfoString =>
            data is { } item ? LanguageManager.Instance.GetEquipSpecialInfo(IsWeapon ? item.Type : item.EquipTips) : "";

        public static string GetNameOnlyString(int itemID) => NameOf(Rows.GetBeanById(itemID));

        public string GetAttName(int index) => Attribute(index) is { } attribute ? Text($"Attr_{attribute.goodType}") : "";

        /// <summary>An attribute at the level of the item's place.</summary>
        public string GetCurrentAttributeString(int index)
        {
            if (Attribute(index) is not { } attribute)
                return "";
            var growth = (data!.AttributesUp?.ElementAtOrDefault(index) ?? 0) * (Level - 1);
            const float partsPerPercent = 100;
            var value = attribute.value + growth * (attribute.percent ? partsPerPercent : 1);
            var sign = (int)value < 0 ? "-" : "+";
            return attribute.percent
                ? $"{sign}{ValueHelper.ConvertToString(value / partsPerPercent)}%"
                : sign + ValueHelper.ConvertToString(value);
        }

        public void GetIcon(Image? image)
        {
            if (data is { } item)
                SpriteManager.GetEquip(item.EquipIcon, image);
        }

        public void GetTypeIcon(Image? image, Action<Sprite?>? onLoaded)
        {
            if (Position >= 0)
                SpriteManager.GetCharUI($"equip_type_{Position}", image, onLoaded);
        }

        private static string NameOf(Equip_equip? item)
        {
            if (item is null)
                return "";
            var hasOwnName = (EquipType)item.PropType is EquipType.eZhanShi or EquipType.eBuildGains;
            return Text($"装备名称{(hasOwnName ? item.Id : item.EquipIcon)}");
        }

        private static string Text([TextId] string id) => LanguageManager.Instance.GetLanguageByTID(id);

        private GoodData? Attribute(int index) => data?.Attributes?.ElementAtOrDefault(index) is { } text ? GetGoodData(text) : null;
    }
}
