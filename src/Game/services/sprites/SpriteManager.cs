using Engine.Ui;
using Game.Save;

namespace Game.Services;

/// <summary>
/// Puts pictures on images, by the kind of thing that they show. An image keeps its old picture when there is no new one.
/// </summary>
public static partial class SpriteManager
{
    private static readonly string[] ancientMarks = ["DaGongJiang41", "DaGongJiang47", "DaGongJiang48", "DaGongJiang50", "DaGongJiang49"];

    public static void GetUICommon(string name, Image? image) => SetSprite("uicommon", name, image);

    public static void GetMain(string name, Image? image, Action<Sprite?>? onLoaded = null) => SetSprite("mainui", name, image, onLoaded);

    /// <summary>A building as the village shows it: as far as it has grown, or its site.</summary>
    public static void GetTribeIcon(int type, Image? image)
    {
        GetTribeSign(type, image);
        if (image is not null)
            HouseGrowth.Show(image, ShownLevel(type));
    }

    /// <summary>
    /// A building alone, for a small picture that may show something else next. The season square looks different in each of the two seasons.
    /// </summary>
    public static void GetTribeSign(int type, Image? image)
    {
        const int Site = 0, Built = 1;
        var look = Site;
        if (ShownLevel(type) > 0)
            look = type == Building.SeasonSquare ? LocalSave.Instance.SeasonRuns.SeasonNumber : Built;
        GetMain($"tribe_{type}_{look}", image);
    }

    /// <summary>A building as it will stand one day.</summary>
    public static void GetFinishedBuilding(int type, Image? image) => GetMain($"tribe_{type}_1", image);

    public static void GetBattle(string name, Image? image) => SetSprite("battleuis", name, image);

    public static void GetGodsPlace(string name, Image? image) => SetSprite("godsplace", name, image);

    public static void GetCard(string name, Image? image) => SetSprite("cardui", name, image);

    public static void GetCard(int id, Image? image) => GetCard($"talent{id}", image);

    /// <summary>The mark on a piece of ancient equipment.</summary>
    public static void GetAncientMark(int equipment, Image? image)
    {
        if (LocalModelManager.Instance.Equip_equip.GetBeanById(equipment) is { } row && (uint)row.SubQuality < (uint)ancientMarks.Length)
            GetCharUI(ancientMarks[row.SubQuality], image);
    }

    public static void GetCharUI(string name, Image? image, Action<Sprite?>? onLoaded = null) => SetSprite("charui", name, image, onLoaded);

    public static void GetEquip(string name, Image? image, Action<Sprite?>? onLoaded = null) => SetSprite("equips", name, image, onLoaded);

    public static void GetEquip(int id, Image? image, Action<Sprite?>? onLoaded = null) => GetEquip(id.ToString(), image, onLoaded);

    public static void GetSkillIcon(string name, Image? image) => SetSprite("skillicon", name, image);

    public static void GetSkillIcon(int icon, Image? image) => GetSkillIcon(icon.ToString(), image);

    /// <summary>The picture of a skill. Several skills can share one.</summary>
    public static void GetSkillIconByID(int skill, Image? image)
    {
        if (LocalModelManager.Instance.Skill_skill.GetBeanById(skill) is { } row)
            GetSkillIcon(row.SkillIcon, image);
    }

    /// <summary>The background of the start and of the login.</summary>
    public static void LoadSplash(Image? image) => ResourceManager.LoadSplash(image);

    public static void GetUICommonCurrency(CurrencyType currency, Image? image) => GetUICommon(CurrencySprites.NameOf(currency), image);

    /// <summary>The level of a building; 0 as long as it cannot be built.</summary>
    private static int ShownLevel(int type)
    {
        var save = LocalSave.Instance;
        return save.Village.CanBuild(save.Village.RowOf(type, level: 0)) ? save.GetBuildData(type).Level : 0;
    }

    private static void SetSprite(string atlas, string name, Image? image, Action<Sprite?>? onLoaded = null) =>
        ResourceManager.GetSprite(atlas, name, image, onLoaded);
}
