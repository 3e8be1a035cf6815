namespace Screens.Battle;

/// <summary>A wish that the player can buy. For a wish that gives a skill, he pays only once he has chosen the skill.</summary>
public sealed partial class GodWishItemctrl() : GodItem(veilEffect: 10008160)
{
    private const float AnswerTimeoutSeconds = 4;

    [View] private SceneObject tipsObj = null!;
    [View] private Label tipsText = null!, Effect = null!;

    private Sequence? answerTimeout;
    private int godType;
    private bool isAwaitingAnswer;

    public Action? OnClickCall { get; set; }

    public God_Wish mGodWish { get; private set; } = new();

    private int Price => RunPrices.PetSkillPrice(mGodWish.NeedCoins);

    private bool IsHealing => mGodWish.Attributes?.Contains("HPRecover") == true;

    public void Init(God_Wish godWishInfo, bool isBought)
    {
        mGodWish = godWishInfo;
        isAwaitingAnswer = false;
        UpdateInfo();
        Text_Name.Text = Text(mGodWish.Name ?? "");
        Effect.Text = mGodWish.Attributes is { Length: > 0 } gain && Goods_goods.GetGoodShowData(gain) is { } attribute
            ? $"{attribute.goodType} {attribute.symbol}{attribute.value}"
            : Text(mGodWish.GodType == SkillGiver.SkillUpgrade ? "已学技能升一级" : "恭喜你获得新的技能道具");
        SpriteManager.GetUICommon(mGodWish.Icon ?? "", IconImg);
        tipsText.Text = Text("已购买");
        ShowState(isBought);
        godType = ChooseGod();
        ShowVeil();
    }

    public void UpdateInfo() => ShowPrice(Price, HasEnoughOfferings(Price));

    public void DeductFinal() => ShowState(isBought: true);

    public void OnGodWishBuyClick()
    {
        if (isAwaitingAnswer || IsBuy || Hero is not { } hero)
            return;
        var price = Price;
        if (!HasEnoughOfferings(price))
            TipsUIManager.Instance.ShowByTID("祭品不足");
        else if (IsHealing && hero.m_EntityData.GetHPPercent() >= 1)
            TipsUIManager.Instance.ShowByTID("血量已满");
        else if (!string.IsNullOrEmpty(mGodWish.Attributes))
            Pay(price);
        else
        {
            hero.NowSkillType = godType;
            WindowUI.ShowWindow(WindowID.WindowID_GetSkillList, new GodWishLearnSkillProxy(new() { Callback = () => Pay(price) }));
        }
    }

    public void KillClickSeq()
    {
        answerTimeout?.Kill();
        answerTimeout = null;
    }

    public override void OnClose()
    {
        base.OnClose();
        KillClickSeq();
    }

    protected override void Awake() => Button_Buy.onClick = () => OnClickCall?.Invoke();

    protected override void ShowState(bool isBought)
    {
        base.ShowState(isBought);
        tipsObj.SetActive(isBought);
    }

    private int ChooseGod()
    {
        if (mGodWish.RoomID >= 1)
            return DrawGod();
        return mGodWish.GodType > 0 ? mGodWish.GodType : -1;
    }

    private void Pay(int price)
    {
        if (isAwaitingAnswer)
            return;
        isAwaitingAnswer = true;
        KillClickSeq();
        answerTimeout = Tweens.After(AnswerTimeoutSeconds, () => isAwaitingAnswer = false);
        Save.base_lg.Game_OblationDeduct(mGodWish.ID, price, Discount.Share, Discount.Change);
    }

    /// <summary>Draws a god whose skills the wish offers. It stays the same while the hero is in the room.</summary>
    private int DrawGod()
    {
        if (Save.BattleIn is not { } run)
            return -1;
        if (run.mGodWishChildID < 1)
        {
            var gods = Tables.God_Wish.LearenSkillTypeList();
            run.mGodWishChildID = gods.Count == 0 ? -1 : gods[GameRandom.Range(0, gods.Count)];
            run.Refresh();
        }

        if (Tables.RoomConfig.GetBeanById(run.mGodWishChildID) is { } room)
        {
            Text_Name.Text = Text(room.Name ?? "");
            SpriteManager.GetUICommon(room.Icon ?? "", IconImg);
        }

        return Tables.RoomConfig.GetSkillRoomChildKey(mGodWish.RoomID, run.mGodWishChildID);
    }
}
