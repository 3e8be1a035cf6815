using Game.App;
using Screens.Shared;

namespace Screens.Shop;

/// <summary>Gifts for chapters that were won, on the journeys and on the hero road. Arrows turn from one to the next.</summary>
public sealed partial class ShopCharacterGift : ShopOneBase
{
    private const int Light = 10008403, FromJourney = 10021, HiddenLanguages = 10024;

    private static readonly int[] lists = [10022, 10023];

    [View] private List<Toggle> ModeBtnList = [];
    [View] private List<Label> ModeBtnTextList = [];
    [View] private ButtonCtrl LeftArrowBtn = null!, RightArrowBtn = null!;
    [View] private Label DescText = null!;
    [View] private WareCard mCard = null!;
    [View] private SceneObject mEffectTran = null!;

    private readonly EffectLoader light = new();

    private readonly int[] pages = new int[2];
    private int childType;

    /// <summary>Whether there is any.</summary>
    public static bool IsCharacterGiftShow() => GameConfig.GetValue<int>(FromJourney) is >= 0 and var journey && Save.RunData.GetMaxWeeks(Station.Story) >= journey - 1
        && !(GameConfig.IsShowAllLang && Tables.Config_config.GetValueList(HiddenLanguages).Contains(LanguageManager.Instance.GetLanguageID()))
        && (GetGiftIDList(0).Count > 0 || GetGiftIDList(1).Count > 0);

    public override void OnLanguageChange()
    {
        DescText.Text = Text("章节礼包广告语");
        foreach (var (mode, label) in ModeBtnTextList.Index())
            label.Text = Text($"冒险模式名称_{mode}");
        UpdateCharGiftItem();
    }

    public override void UpdateNet() => mCard.Refresh();

    protected override void Awake()
    {
        LeftArrowBtn.onClick = () => Turn(-1);
        RightArrowBtn.onClick = () => Turn(1);
        foreach (var (mode, toggle) in ModeBtnList.Index())
            toggle.ValueChanged = on =>
            {
                if (!on || childType == mode)
                    return;
                childType = mode;
                UpdateCharGiftItem();
            };
    }

    protected override void OnInit(int ID)
    {
        GetSelectIndex();
        childType = GetGiftIDList(childType).Count > 0 ? childType : 1 - childType;
        light.PlayUIEffect(Light, mEffectTran.Transform);
        OnLanguageChange();
    }

    protected override void OnDeinit() => light.StopLoad();

    /// <param name="Type">0 for the journeys, 1 for the hero road.</param>
    private static List<Offer> GetGiftIDList(int Type) =>
        [.. Tables.Config_config.GetValueList(lists[Type]).Distinct().Select(static id => Offer.Of(id)).OfType<Offer>().Where(static gift => gift.SecondsLeft > 0)];

    /// <summary>Each list begins with the first gift that is left.</summary>
    private void GetSelectIndex()
    {
        foreach (var (mode, toggle) in ModeBtnList.Index())
        {
            var gifts = GetGiftIDList(mode);
            pages[mode] = gifts.FindIndex(static gift => gift.Left != 0) is >= 0 and var first ? first : Math.Max(0, gifts.Count - 1);
            toggle.SceneObject.SetActive(gifts.Count > 0);
        }
    }

    private void Turn(int step)
    {
        pages[childType] += step;
        UpdateCharGiftItem();
    }

    private void UpdateCharGiftItem()
    {
        var gifts = GetGiftIDList(childType);
        mCard.SceneObject.SetActive(gifts.Count > 0);
        if (gifts.Count == 0)
            return;
        var page = pages[childType] = Math.Clamp(pages[childType], 0, gifts.Count - 1);
        foreach (var (mode, toggle) in ModeBtnList.Index())
            toggle.SetQuietly(mode == childType);
        LeftArrowBtn.SetEnable(page > 0);
        RightArrowBtn.SetEnable(page < gifts.Count - 1);
        mCard.Show(gifts[page]);
    }
}
