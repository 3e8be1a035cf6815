namespace Screens.Tribe;

/// <summary>A bubble beside a talent that says what its next point gives. It opens upwards if there is no room below.</summary>
public sealed partial class CardInfoCtrl : Component
{
    private const float PopSeconds = 0.15f;

    /// <summary>Below this height a talent has its bubble above it.</summary>
    private const float MinYForBubbleBelow = -200;

    private const float BubbleX = 100, BubbleYAbove = 252, Lift = 55;

    [View] public RectTransform child = null!, bgparent = null!;
    [View] public Transform arrow = null!;
    [View] public Label Text_Name = null!, Text_Info = null!, Talent_Num = null!;

    [ForScripts]
    public void Init(CardOneCtrl cell)
    {
        var card = cell.carddata;
        child.Position = cell.Transform.Position;
        Text_Name.Text = Text($"天赋名称{card.CardID}");
        Text_Info.Text = Text($"天赋描述{card.CardID}", card.data?.GetContDestByLevel(card.level + 1) ?? []);
        var words = Text("需要的总点数");
        var needed = card.data?.LevelNeed;
        Talent_Num.Text = LanguageManager.Instance.IsNeedRightToLeft ? $"{needed} {words}" : $"{words} {needed}";

        var position = child.AnchoredPosition;
        var isLow = position.Y < MinYForBubbleBelow;
        bgparent.AnchoredPosition = new(position.X > 0 ? -BubbleX : BubbleX, isLow ? BubbleYAbove : 0);
        arrow.LocalEulerAngles = new(0, 0, isLow ? 180 : 0);
        if (isLow)
            child.Position = child.Position with { Y = child.Position.Y + Lift };
    }

    [ForScripts]
    public void Show(bool isShown)
    {
        child.SceneObject.SetActive(isShown);
        if (isShown)
            Tweens.New().InRealTime().EndWith(this).Change(PopSeconds, progress => child.LocalScale = new(progress), Ease.OutBack);
    }
}

/// <summary>A line that says which level the hero needs for more talents. The level stands between the two halves of the text.</summary>
public sealed partial class CardUILevelLimitCtrl : Component
{
    [View] public SceneObject child = null!;
    [View] public RectTransform levelrect = null!;
    [View] public Label Text_Level = null!, Text_Info1 = null!, Text_Info2 = null!;
    [View] public float interval = 10;

    [ForScripts]
    public void Init(int level)
    {
        Text_Level.Text = level.ToString();
        Text_Info1.Text = Text("CardUI_UpgradeLevel1");
        Text_Info2.Text = Text("CardUI_UpgradeLevel2");
        var firstWidth = Text_Info1.PreferredWidth;
        var levelWidth = levelrect.Size.X;
        var lastWidth = Text_Info2.PreferredWidth;
        var leftX = -(firstWidth + levelWidth + lastWidth + 2 * interval) / 2;
        Text_Info1.Rect.AnchoredPosition = new(leftX + firstWidth / 2, 0);
        levelrect.AnchoredPosition = new(leftX + firstWidth + interval + levelWidth / 2, 0);
        Text_Info2.Rect.AnchoredPosition = new(leftX + firstWidth + levelWidth + 2 * interval + lastWidth / 2, 0);
    }

    [ForScripts]
    public void Show(bool isShown) => child.SetActive(isShown);
}

/// <summary>The button that raises a random talent for gold, with its price, or with the level that the hero needs first.</summary>
public sealed partial class CardUpgradeCtrl : Component
{
    [View] public Label Text_UpgradeCount = null!, Text_UpgradeContent = null!;
    [View] public CardUILevelLimitCtrl mLevelLimitCtrl = null!;
    [View] public ButtonCtrl Button_Upgrade = null!;
    [View] public GoldTextCtrl mGoldCtrl = null!;

    [ForScripts]
    public void UpdateUpgrade()
    {
        var needed = Save.Card_GetNeedLevel();
        var isDone = Save.Card_GetAllMax();
        var isReady = Save.GetLevel() >= needed;
        Text_UpgradeCount.Text = Text("CardUI_UpgradeCount", Save.Card_GetRandomCount());
        mLevelLimitCtrl.Show(!isDone && !isReady);
        mLevelLimitCtrl.Init(needed);
        Button_Upgrade.SceneObject.SetActive(!isDone && isReady);
        Button_Upgrade.SetEnable(isReady);
        mGoldCtrl.SetCurrencyType(CurrencyType.Gold);
        mGoldCtrl.SetValue(Save.Card_GetRandomGold());
    }

    [ForScripts]
    public void OnLanguageChange() => Text_UpgradeContent.Text = Text("CardUI_Upgrade");
}
