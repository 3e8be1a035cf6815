/*
 * Draws two windows about a pet: its details, with a button that unlocks or levels it, and the
 * costs of its next level, which the player confirms. Each takes its subject from a proxy that
 * must be filled before the window draws; without one, the first sets only its title and the
 * second shows no costs. OnLanguageChange draws the content, and the notification handlers call it
 * again after a change. A press only asks for the growth, through Save.base_lg or a callback in
 * the proxy, and the result is drawn when a notification arrives.
 */
using ClientLogic.Data;
using Game.App;
using Mvc.Interfaces;
using Mvc.Patterns;
using Screens.Shared;

namespace Screens.Pets;

/// <summary>One pet. The player's own can come or be fed here; that of somebody else is only shown.</summary>
public sealed partial class BabyInfoUICtrl : MediatorCtrlBase
{
    private const int OpenSound = 1000013, NewEffect = 10008048, LevelEffect = 10008049;

    [View] private Label Text_Title = null!, Info_Name = null!, Info_Level = null!, Info_Info = null!, Info_Des = null!, costText = null!, actText = null!;
    [View] private Image Info_Bg = null!, Info_Icon = null!;
    [View] private ButtonCtrl Button_Close = null!, actBtn = null!;
    [View] private SceneObject mBtnTran = null!;

    private readonly EffectLoader effect = new();

    private static LocalSave Save => LocalSave.Instance;

    private static BabyInfoModuleProxy.Transfer? Given => BabyInfoModuleProxy.Given;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("宠物详情");
        if (Given?.character_Baby is not { } row)
            return;
        var pet = Given.IsOtherPlayer ? Given.OtherPlayBabyInfo : Save.GetBabyInfo(row.BabyID, false, false);
        // The record counts as the player's pet only when it carries the row's ID. Otherwise the
        // level stays blank and the button offers to unlock.
        var isThere = pet.BabyID == row.BabyID;
        new LocalSave.RewardData(0, row.UnlockCostItemID, 1).Draw(Info_Bg, Info_Icon);
        (Info_Name.Text, Info_Level.Text, Info_Info.Text) = (Text(row.Name ?? ""), isThere ? PetTexts.Level(pet, row) : "", PetTexts.Attack(pet, row));
        // The ID of the unlock item doubles as the skill ID under which the description is found.
        Info_Des.Text = LanguageManager.Instance.GetSkillContent(row.UnlockCostItemID);
        mBtnTran.SetActive(!Given.IsOtherPlayer);
        var costs = Costs(row, pet, isThere);
        (costText.Text, actText.Text) = (Prices.Write(costs ?? []), Text(!isThere ? "解锁" : costs is null ? "已满级" : "升级"));
        actBtn.SetEnable(costs is not null && (isThere ? Save.BabyCanLevelUp(row) : Save.BabyCanUnlock(row)));
        // The handler keeps the row and isThere of this drawing, so it must be assigned anew after
        // an unlock; the old one would ask for the unlock again.
        actBtn.onClick = () =>
        {
            if (isThere)
                Save.base_lg.Pet_BabyLevelUp(row.BabyID);
            else
                Save.base_lg.Pet_BabyUnLock(row.BabyID);
        };
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.Baby_Level_OnCall && notification.Body is DPlayerBabyInfo pet && pet.BabyID == Given?.character_Baby?.BabyID)
            effect.PlayUIEffect(notification.SkillLevel == 0 ? NewEffect : LevelEffect, Info_Icon.Transform);
        // Stands outside the condition and so runs for every notification that arrives, since the
        // button also depends on what the player can pay.
        OnLanguageChange();
    }

    protected override void OnInit() => ClosePanelAction = Button_Close.onClick = () => WindowUI.CloseWindow(WindowID.WindowID_BabyInfo);

    protected override void OnOpen() => SoundManager.Instance?.PlayUI(OpenSound);

    protected override void OnClose() => effect.StopLoad();

    /// <summary>Null when it cannot grow any more.</summary>
    private static List<LocalSave.RewardData>? Costs(Character_Baby row, DPlayerBabyInfo pet, bool isThere) =>
        isThere ? PetQuestions.FeedCosts(row, pet) : [new(0, row.UnlockCostItemID, row.UnlockCostItemNum), new((int)PropType.eCurrency, Currency.Gold, row.UnlockCostMoney)];
}

/// <summary>What a pet eats for its next level, before it gets it.</summary>
public sealed partial class XiaoHaoDaoJuUICtrl : MediatorCtrlBase
{
    [View] private Label TitleText = null!, SureText = null!;
    [View] private SceneObject MatContent = null!;
    [View] private RewardZhanShiOne MatCopyItem = null!;
    [View] private ButtonCtrl SureBtn = null!, CloseBtn = null!;

    private RewardCells cells = null!;

    private static LocalSave Save => LocalSave.Instance;

    public override void OnLanguageChange()
    {
        // -1 stands for a missing ID, so the title speaks of merging only when a gem but no pet is
        // given.
        var (pet, gem) = (XiaoHaoDaoJuProxy.Given?.PetID ?? -1, XiaoHaoDaoJuProxy.Given?.GemID ?? -1);
        (TitleText.Text, SureText.Text) = (Text(pet < 0 && gem >= 0 ? "合成消耗" : "升级消耗"), Text("确定"));
        cells.Show(LocalModelManager.Instance.Character_Baby.GetBeanById(pet) is { } row ? PetQuestions.FeedCosts(row, Save.GetBabyInfo(pet, false, false)) ?? [] : [],
            write: static cost => Save.Missing([cost]).Count == 0 ? $"{cost.count}" : $"<color=#FF0000>{cost.count}</color>");
    }

    /// <summary>The pet has grown.</summary>
    public override void OnHandleNotification(INotification notification)
    {
        var pet = XiaoHaoDaoJuProxy.Given?.PetID ?? -1;
        // A pet at level 9 of 10 gets its next costs; at 10 of 10, or without a known pet, nothing
        // is left to confirm and the window closes.
        if (LocalModelManager.Instance.Character_Baby.GetBeanById(pet) is { } row && Save.GetBabyInfo(pet, false, false).Level < row.UpLevelMax)
            OnLanguageChange();
        else
            CloseOwn();
    }

    protected override void OnInit()
    {
        cells = new(MatContent, MatCopyItem);
        ClosePanelAction = CloseBtn.onClick = CloseOwn;
        SureBtn.onClick = static () =>
        {
            if (XiaoHaoDaoJuProxy.Given is { PetID: > 0 } asked)
                asked.PetLevelUp?.Invoke(asked.PetID);
        };
    }

    /// <summary>
    /// Drops the request, so that the next opening cannot show this pet or invoke its callback.
    /// </summary>
    protected override void OnClose() => Facade.Instance.RemoveProxy(XiaoHaoDaoJuProxy.NAME);

    private static void CloseOwn() => WindowUI.CloseWindow(WindowID.WindowID_XiaoHaoDaoJuUI);
}
