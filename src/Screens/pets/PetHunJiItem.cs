using Screens.Shared;

namespace Screens.Pets;

/// <summary>A soul skill: locked with its price, or growing with each soul light.</summary>
public sealed partial class PetHunJiItem : Component
{
    private const int UnlockEffect = 10009087, PointEffect = 10009088, ResetEffect = 10009089, LevelEffect = 10009095, NewEffect = 10009090;
    private const float PressSeconds = 0.15f, NewDelay = 0.5f, TitleHeight = 60;

    [View] private SceneObject TypeTitleParent = null!, AllUnLockObj = null!, StateObj2 = null!, StateObj3 = null!;
    [View] private RectTransform AllParentRect = null!;
    [View] private Transform mEffectTran2 = null!, mEffectTran3 = null!;
    [View] private Image JiBanIcon = null!;
    [View] private Label TypeTitleText = null!, TypeText = null!, AllUnLockText = null!, NameText = null!, LevelText = null!,
        DescText = null!, LimitText = null!, CalimBtnText = null!, ResetBtnText = null!, PointPrice = null!;
    [View] private ButtonCtrl CalimBtn = null!, AddBtn = null!, ResetBtn = null!, TipsBtn = null!;
    [View] private RedNodeCtrl CalimBtnRed = null!;
    [View] private ProgressTextCtrl mBoxProgress = null!;

    private readonly EffectLoader news = new(), point = new();
    private BabySoul soul = new();
    private Sequence? newEffectSeq;

    /// <summary>Soul lights that the server has not confirmed yet.</summary>
    private int unconfirmed;

    /// <summary>Opens a tip; gets the name, what the next level brings, and what the tip stands beside.</summary>
    public Action<string, string, Transform>? OpenTipsAction { get; set; }

    private int Level => Save.Souls.LevelOf(soul.ID);

    private bool IsFull => Level >= soul.MaxLevel;

    /// <summary>A row with the name of its kind above it is longer.</summary>
    public float HeightWith(bool title) => ((RectTransform)Transform).Size.Y + (title ? TitleHeight : 0);

    /// <param name="isWhole">The player has all soul skills of the kind.</param>
    public void InitData(BabySoul row, bool hasTitle, bool isWhole, SoulNews effectType)
    {
        unconfirmed = row.ID == soul.ID ? Math.Max(0, unconfirmed - 1) : 0;
        soul = row;
        SpriteManager.GetSkillIcon(row.Icon ?? "", JiBanIcon);
        NameText.Text = SoulTexts.Name(row.ID);
        TypeTitleText.Text = SoulTexts.Kind(row.Type);
        AllUnLockText.Text = Text("全解锁");
        ResetBtnText.Text = Text("重置");
        PointPrice.Text = Text("需求货币数量", Currency.SoulLights, 1);
        TypeText.Text = SoulTexts.Kind(row.Type);
        NameText.Color = TypeTitleText.Color = TypeText.Color = LocalSave.QualityColors(row.Type + 1);
        LevelText.Text = Level < 0 ? "" : Text("%s1级", Level);
        DescText.Text = SoulTexts.GetHunJiAttrStr(row, Level);
        TypeTitleParent.SetActive(hasTitle);
        AllUnLockObj.SetActive(isWhole);
        AllParentRect.AnchoredPosition = new(0, hasTitle ? -TitleHeight : 0);
        StateObj2.SetActive(Level < 0);
        StateObj3.SetActive(Level >= 0);
        LimitText.Text = "";
        if (Level < 0)
            ShowPrice();
        else
            ShowGrowth();
        Play(effectType);
    }

    protected override void Awake()
    {
        CalimBtn.onClick = () =>
        {
            if (IsCanUnLock())
                Save.base_lg.Baby_OptionSoulSkillLock(soul.ID);
        };
        HoldRepeat.On(AddBtn, PressSeconds, OnAddHunJiPoint);
        ResetBtn.onClick = () =>
            ShopWay.AskToPay(soul.ResetConsumeSet.Costs(), "是否花费%s1，重置宠物魂技？", () => Save.base_lg.Baby_OptionSoulSkillReset(soul.ID));
        TipsBtn.onClick = () => OpenTipsAction?.Invoke(SoulTexts.Name(soul.ID), NextText(), TipsBtn.Transform);
    }

    private string NextText()
    {
        if (IsFull)
            return Text("魂技已达到最大等级");
        return Level < 0 ? SoulTexts.GetHunJiAttrStr(soul, 1) : Text("下一等级：%s1", SoulTexts.GetHunJiAttrStr(soul, Level + 1));
    }

    protected override void OnDestroy() => newEffectSeq?.Kill();

    public bool IsCanUnLock() => Save.Souls.CanOpen(soul) && Save.Missing(soul.LockConsumeSet.Costs()).Count == 0;

    public bool IsCanLevelUp() => Save.Souls.CanRaise(soul);

    /// <returns>Whether a long press goes on: it ends with a new level, and when no light is left.</returns>
    private bool OnAddHunJiPoint()
    {
        if (Save.CurrencyData[Currency.SoulLights] - unconfirmed < 1 || !IsCanLevelUp())
            return false;
        unconfirmed++;
        Save.base_lg.Baby_OptionSoulSkillLevel(soul.ID);
        return Save.Souls.Find(soul.ID)!.Exp + unconfirmed < PetSouls.PointsFor(soul, Level + 1);
    }

    private void ShowPrice()
    {
        var price = soul.LockConsumeSet.Costs();
        CalimBtnText.Text = price.Count == 0 ? Text("解锁") : Text("消耗：%s1", Prices.Write(price));
        CalimBtn.SetEnable(Save.Missing(price).Count == 0);
        CalimBtnRed.Warn(CalimBtn.Enable);
    }

    private void ShowGrowth()
    {
        var needed = PetSouls.PointsFor(soul, Level + 1);
        mBoxProgress.max = Math.Max(needed, 1);
        mBoxProgress.current = IsFull ? needed : Save.Souls.Find(soul.ID)!.Exp;
        if (IsFull)
        {
            mBoxProgress.Value = 1;
            mBoxProgress.text?.Text = "Max";
        }

        var unmet = IsFull ? [] : Save.Souls.Unmet(soul.NeedCondSet);
        var conditions = unmet.Select(static kind =>
            Text("%s1魂技总点数达到：%s2点", SoulTexts.Kind(kind.Type), $"{kind.Level}/{kind.Needed}"));
        LimitText.Text = string.Join(';', conditions);
        mBoxProgress.SceneObject.SetActive(unmet.Count == 0);
        AddBtn.SceneObject.SetActive(!IsFull);
        AddBtn.SetEnable(unmet.Count == 0 && Save.CurrencyData[Currency.SoulLights] > 0);
        ResetBtn.SceneObject.SetActive(soul.IsReset && Level > 0);
    }

    private void Play(SoulNews happened)
    {
        newEffectSeq?.Kill();
        news.StopLoad();
        point.StopLoad();
        if (happened is SoulNews.Point or SoulNews.Level)
            point.PlayUIEffect(PointEffect, mEffectTran3);
        if (happened == SoulNews.New)
            newEffectSeq = Tweens.After(NewDelay, () => news.PlayUIEffect(NewEffect, mEffectTran2));
        else if (happened == SoulNews.Unlocked)
            news.PlayUIEffect(UnlockEffect, mEffectTran2);
        else if (happened == SoulNews.Reset)
            news.PlayUIEffect(ResetEffect, mEffectTran2);
        else if (happened == SoulNews.Level)
            news.PlayUIEffect(LevelEffect, mEffectTran2);
    }
}

public sealed class PetHunJiItemInfinity : InfinityBase<PetHunJiItem>;
