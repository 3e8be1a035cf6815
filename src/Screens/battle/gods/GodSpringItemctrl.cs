using Game.Battle;
using Qel.Util;

namespace Screens.Battle;

/// <summary>An offer of the gods' spring: water that heals the hero or helps him in another way.</summary>
public sealed partial class GodSpringItemctrl() : GodItem(veilEffect: 10008159)
{
    /// <summary>The group of springs whose water turns into that of another spring.</summary>
    private const int ChangingGroup = 13;

    private const int DrinkEffect = 10008038;

    /// <summary>The sizes of the description: Chinese needs far fewer signs than other languages.</summary>
    private const int ChineseFontSize = 23, FontSize = 20;

    [View] private Label DescText = null!, LastTitle = null!, RoomNumText = null!, buyTips = null!;
    [View] private Image GoldIcon = null!, HPIcon = null!;

    private readonly EffectLoader springEffect = new();
    private God_Spring godSpring = new();
    private int childID;

    private static LanguageManager Texts => LanguageManager.Instance;

    private bool IsPaidWithLife => godSpring.GroupID == God_Spring.PaidWithLife;

    private int PriceInCoins => RunPrices.PetSkillPrice(godSpring.NeedCoins.GetValueOrDefault(childID));

    private bool CanPay => IsPaidWithLife ? HasEnoughLife() : HasEnoughOfferings(PriceInCoins);

    /// <param name="id">The row of the spring.</param>
    /// <param name="childID">The key of its price, its texts and its rewards.</param>
    public void Init(int id, int childID, bool isBought)
    {
        godSpring = Tables.God_Spring.GetBeanById(id) ?? new();
        this.childID = childID;
        ShowState(isBought);
        Text_Name.Text = Text($"泉水名称{godSpring.GroupID}");
        var rooms = Tables.Skill_skill.GetBeanById(godSpring.SkillID) is { } skill ? DoorSkills.DoorsOf(skill) : 0;
        LastTitle.SceneObject.SetActive(rooms > 0);
        LastTitle.Text = Text("持续时间：");
        var unit = Text("个房间");
        var duration = Texts.IsNeedRightToLeft ? $" {unit} {rooms}" : $" {rooms} {unit}";
        RoomNumText.Text = rooms > 0 ? duration : "";
        DescText.Text = Describe();
        DescText.FontSize = Texts.IsChinese ? ChineseFontSize : FontSize;
        SpriteManager.GetBattle(godSpring.Icon ?? "", IconImg);
        ShowVeil();
        springEffect.StopLoad();
    }

    /// <summary>Shows the server's answer. The water may have turned into that of another spring.</summary>
    public void UpdateInfo(int id, int childID, bool isBought)
    {
        if (id == godSpring.ID)
            ShowState(isBought);
        else
            Init(id, childID, isBought);
    }

    public override void OnClose()
    {
        base.OnClose();
        springEffect.StopLoad();
    }

    protected override void Awake() => Button_Buy.onClick = OnClick;

    protected override void ShowState(bool isBought)
    {
        base.ShowState(isBought);
        buyTips.SceneObject.SetActive(isBought);
        buyTips.Text = Text("已购买");
        GoldIcon.SceneObject.SetActive(!IsPaidWithLife);
        HPIcon.SceneObject.SetActive(IsPaidWithLife);
        if (IsPaidWithLife)
            ShowPrice(RunPrices.HpPriceOf(godSpring, childID), HasEnoughLife());
        else
            ShowPrice(PriceInCoins, HasEnoughOfferings(PriceInCoins));
    }

    private string Describe()
    {
        var id = $"泉水描述{godSpring.GroupID}";
        if (godSpring.DescText.GetValueOrDefault(childID) is not { } amountsText)
            return Text(id);
        var amount = Utils.RemoveStringBracket(amountsText);
        if (godSpring.Currency > 0)
            return ValueHelper.ConvertFloat(amount, out var gain) ? Text(id, (int)(gain * GetGodPunishValue() / 100)) : Text(id, amount);
        if (HealingTexts.LoweredPercentage(godSpring.ID, amount) is not { } loweredAmount)
            return Text(id, [.. Utils.ParseStringToString(amountsText) ?? []]);
        var text = Text(id, loweredAmount);
        var reason = HealingTexts.ReasonText();
        return Texts.IsNeedRightToLeft ? reason + text : text + reason;
    }

    private static int GetGodPunishValue() => Tables.Gods_PunishReward.GetSpringFactor(Save.IsHeroMode(), Save.RunData.GodPunishValue);

    private bool HasEnoughLife() => Hero?.m_EntityData.CurrentHP >= RunPrices.HpPriceOf(godSpring, childID);

    private void OnClick()
    {
        if (IsBuy || Hero is not { } hero)
            return;
        if (!CanPay)
            TipsUIManager.Instance.ShowByTID(IsPaidWithLife ? "当前血量不足" : "祭品不足");
        else if (godSpring.GroupID == God_Spring.Healing && hero.m_EntityData.GetHPPercent() >= 1)
            TipsUIManager.Instance.ShowByTID("血量已满");
        else if (godSpring.GroupID != ChangingGroup)
            Buy();
        else if (DrawOtherSpring() is { } otherSpring)
            Buy(otherSpring);
        else
            TipsUIManager.Instance.ShowByTID("壶里没有别的了");
    }

    private static God_Spring? DrawOtherSpring()
    {
        var run = Save.RunData;
        return Tables.God_Spring.GetRandomSpring(run.GetCurWeeks(run.RunIsElite), run.RunStage);
    }

    /// <param name="otherSpring">The spring whose water this one turns into; null when it stays what it is.</param>
    private void Buy(God_Spring? otherSpring = null)
    {
        const int None = -1;
        var otherChildID = otherSpring is null ? None : GameLogic.Random(0, otherSpring.NeedCoins.Count);
        if (otherSpring is null)
            AwaitGain(godSpring, childID);
        else
            AwaitGain(otherSpring, otherChildID);
        springEffect.PlayUIEffect(DrinkEffect, Transform);
        Save.base_lg.Game_SpringBuyItem(godSpring.ID, childID, Discount.Share, Discount.Change, otherSpring?.ID ?? None, otherChildID);
    }

    /// <summary>Lets what a spring gives fly to the bar once the server has answered.</summary>
    private void AwaitGain(God_Spring spring, int childID)
    {
        if (spring.Currency <= 0 || !spring.ServerReward.TryGetValue(childID, out var amount))
            return;
        var gain = amount * GetGodPunishValue() / 100;
        Save.Purse.ForgetAwaited();
        Save.Purse.AwaitGain(new(spring.Currency, gain.ToString(), IconImg.Transform.Position));
    }
}
