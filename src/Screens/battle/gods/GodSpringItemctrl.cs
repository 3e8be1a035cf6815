using Game.Battle;
using Qel.Util;

namespace Screens.Battle;

/// <summary>An offer of the gods' spring: a draught that heals or helps the hero.</summary>
public sealed partial class GodSpringItemctrl() : GodItem(veil: 10008159)
{
    /// <summary>Kinds of springs: one heals, and the water of one turns into that of another.</summary>
    private const int HealingGroup = 3, ChangingGroup = 13;

    private const int DrinkEffect = 10008038;

    [View] private Label DescText = null!, LastTitle = null!, RoomNumText = null!, buyTips = null!;
    [View] private Image GoldIcon = null!, HPIcon = null!;

    private readonly EffectLoader springEffect = new();
    private God_Spring godSpring = new();
    private int childID;

    private static LanguageManager Texts => LanguageManager.Instance;

    private bool IsForLife => godSpring.GroupID == God_Spring.ForLife;

    private int Coins => RunPrices.OfPetSkill(godSpring.NeedCoins.GetValueOrDefault(childID));

    private bool CanPay => IsForLife ? HasLife() : HasOfferings(Coins);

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
        var words = Text("个房间");
        var duration = Texts.IsNeedRightToLeft ? $" {words} {rooms}" : $" {rooms} {words}";
        RoomNumText.Text = rooms > 0 ? duration : "";
        DescText.Text = Describe();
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

    private void ShowState(bool isBought)
    {
        IsBuy = isBought;
        GoldParent.SetActive(!isBought);
        buyTips.SceneObject.SetActive(isBought);
        buyTips.Text = Text("已购买");
        GoldIcon.SceneObject.SetActive(!IsForLife);
        HPIcon.SceneObject.SetActive(IsForLife);
        if (IsForLife)
            ShowPrice(RunPrices.LifeFor(godSpring, childID), HasLife());
        else
            ShowPrice(Coins, HasOfferings(Coins));
    }

    private string Describe()
    {
        var id = $"泉水描述{godSpring.GroupID}";
        if (godSpring.DescText.GetValueOrDefault(childID) is not { } numbers)
            return Text(id);
        var first = Utils.RemoveStringBracket(numbers);
        var reason = HealingTexts.LowerPercentage(godSpring.ID, ref first) ? HealingTexts.ReasonText() : "";
        string text;
        if (godSpring.Currency > 0)
        {
            object gain = ValueHelper.ConvertFloat(first, out var amount) ? (int)(amount * GetGodPunishValue() / 100) : first;
            text = Text(id, gain);
        }
        else
            text = Text(id, reason.Length > 0 ? [first] : [.. Utils.ParseStringToString(numbers) ?? []]);
        return Texts.IsNeedRightToLeft ? reason + text : text + reason;
    }

    private static int GetGodPunishValue() => Tables.Gods_PunishReward.GetSpringFactor(Save.IsHeroMode(), Save.RunData.GodPunishValue);

    private bool HasLife() => Hero?.m_EntityData.CurrentHP >= RunPrices.LifeFor(godSpring, childID);

    private void OnClick()
    {
        if (IsBuy || Hero is not { } hero)
            return;
        var otherSpring = -1;
        var price = -1;
        if (!CanPay)
            TipsUIManager.Instance.ShowByTID(IsForLife ? "当前血量不足" : "祭品不足");
        else if (godSpring.GroupID == HealingGroup && hero.m_EntityData.GetHPPercent() >= 1)
            TipsUIManager.Instance.ShowByTID("血量已满");
        else if (godSpring.GroupID == ChangingGroup && !TryChange(out otherSpring, out price))
            TipsUIManager.Instance.ShowByTID("壶里没有别的了");
        else
            Buy(otherSpring, price);
    }

    /// <summary>Draws the spring whose water this one turns into, and its price; false when there is no other.</summary>
    private static bool TryChange(out int otherSpring, out int price)
    {
        var run = Save.RunData;
        var spring = Tables.God_Spring.GetRandomSpring(run.GetCurWeeks(run.RunIsElite), run.RunStage);
        otherSpring = spring?.ID ?? -1;
        price = spring is null ? -1 : GameLogic.Random(0, spring.NeedCoins.Count);
        return spring is not null;
    }

    private void Buy(int otherSpring, int price)
    {
        var changed = Tables.God_Spring.GetBeanById(otherSpring);
        var gift = changed ?? godSpring;
        if (gift.Currency > 0 && gift.ServerReward.TryGetValue(changed is null ? childID : price, out var amount))
        {
            Save.Purse.AwaitNothing();
            Save.Purse.AwaitGain(new(gift.Currency, amount.ToString(), IconImg.Transform.Position));
        }

        springEffect.PlayUIEffect(DrinkEffect, Transform);
        Save.base_lg.Game_SpringBuyItem(godSpring.ID, childID, Discount.Share, Discount.Change, otherSpring, price);
    }
}
