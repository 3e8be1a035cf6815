/*
 * Tables of looks, built once by the three Make methods and read by key. FindStrongestElement
 * takes priorities from ElementData, and GetTrailType and GetHeadType count an entry with an empty
 * path as 0, so eCurse, eHot and eBleed give a colour but can't win. The look of eThunderFire
 * isn't compared with others, since GetHeadType returns that element itself. An element that is
 * added to bulletElements needs an entry in ElementData, or the lookup throws once a bullet has
 * it. BabyElementData holds fewer elements, so a reader must not ask it for eCurse, eHot or
 * eBleed.
 */
namespace Game.Battle;

/// <summary>How elements and kinds of skills look on bullets and numbers.</summary>
public sealed partial class EntityData
{
    /// <summary>The colour of the numbers that a hit shows, by the kind of its skill.</summary>
    public static IReadOnlyDictionary<int, ElementDataClass> SkillTypeData { get; } = new Dictionary<int, ElementDataClass>
    {
        [0] = MakeTint("#FFFFFF"),
        [1] = MakeTint("#FFE08E"),
        [2] = MakeTint("#7ECB22"),
        [3] = MakeTint("#6C95FF"),
        [4] = MakeTint("#FF5151"),
        [5] = MakeTint("#FF873E"),
        [6] = MakeTint("#A500C9"),
        [11] = MakeTint("#FFFFFF"),
        [12] = MakeTint("#A3C1E5"),
        [17] = MakeTint("#A48AFF"),
        [100] = MakeTint("#FF0000"),
    };

    /// <summary>How each element looks on a bullet. The trail or head of the highest priority shows.</summary>
    public static IReadOnlyDictionary<EElementType, ElementDataClass> ElementData { get; } = new Dictionary<EElementType, ElementDataClass>
    {
        [EElementType.eNone] = new(),
        [EElementType.eThunder] = MakeHead(priority: 20, "Effect/Attributes/ThunderHead", "#FFFF31"),
        [EElementType.eFire] = MakeHead(priority: 10, "Effect/Attributes/FireHead", "#FF5A00"),
        [EElementType.eIce] = MakeTrail(priority: 10, "Effect/Attributes/IceTrail", "#00F4FF"),
        [EElementType.ePoison] = MakeTrail(priority: 20, "Effect/Attributes/PoisonTrail", "#A500C9"),
        [EElementType.eCurse] = MakeTrail(priority: 20, path: "", "#A48AFF"),
        [EElementType.eThunderFire] = MakeHead(priority: 20, "Effect/Attributes/ThunderFireHead", "#FFFF31"),
        [EElementType.eHot] = MakeHead(priority: 20, path: "", "#FFFFFF"),
        [EElementType.eBleed] = MakeHead(priority: 20, path: "", "#FFFFFF"),
    };

    /// <summary>How each element looks on the bullets of pets.</summary>
    public static IReadOnlyDictionary<EElementType, ElementDataClass> BabyElementData { get; } =
        new Dictionary<EElementType, ElementDataClass>
        {
            [EElementType.eNone] = new(),
            [EElementType.eThunder] = MakeHead(priority: 20, "Game/BulletModels/4013_01_LeiDian_01", "#FFFF31"),
            [EElementType.eFire] = MakeHead(priority: 10, "Game/BulletModels/4013_01_DianHuo_01", "#FF5A00"),
            [EElementType.eIce] = MakeTrail(priority: 10, "Game/BulletModels/4013_01_BiangShuang_01", "#00F4FF"),
            [EElementType.ePoison] = MakeTrail(priority: 20, "Game/BulletModels/4013_01_CuiDu_01", "#A500C9"),
            [EElementType.eThunderFire] = MakeHead(priority: 20, "Game/BulletModels/4013_01_LeiHuo_01", "#FFFF31"),
        };

    /// <summary>White when the text is no colour.</summary>
    public static Color GetHTMLColor(string html) => Color.TryParse(html, out var color) ? color : Color.White;

    /// <summary>
    /// Sets the colour alone; paths and priorities keep the defaults of ElementDataClass.
    /// </summary>
    private static ElementDataClass MakeTint(string color) => new() { color = GetHTMLColor(color) };

    /// <summary>
    /// The empty TrailPath keeps the element out of the choice of the trail, so a head and a trail
    /// can show together: with thunder and ice, the head is thunder and the trail ice.
    /// </summary>
    private static ElementDataClass MakeHead(int priority, string path, string color) =>
        new() { HeadPriority = priority, HeadPath = path, TrailPath = "", color = GetHTMLColor(color) };

    /// <summary>
    /// The counterpart for trails. With ice at 10 and poison at 20 on the same bullets, the trail
    /// is poison, and the empty HeadPath leaves the head to other elements.
    /// </summary>
    private static ElementDataClass MakeTrail(int priority, string path, string color) =>
        new() { TrailPriority = priority, TrailPath = path, HeadPath = "", color = GetHTMLColor(color) };
}
