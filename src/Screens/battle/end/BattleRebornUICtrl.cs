using Game.App;
using Game.Battle;
using Mvc.Interfaces;
using static Game.Ui.WindowID;

namespace Screens.Battle;

/// <summary>The hero has fallen and can get up again: for a potion or for diamonds. The server says when.</summary>
public sealed partial class BattleRebornUICtrl : MediatorCtrlBase
{
    private const int PotionItem = 158, PotionNeed = 157, PotionTimes = 156, Sound = 1000014;
    private const int Video = 2, VideosOpen = 9020;

    [View] private Label Text_Content = null!, Text_Count = null!, ItemReBornNum = null!, ItemReBornTipsText = null!, GoldReBornNum = null!;
    [View] private Label AdvFreeText = null!, SkipTipsText = null!, AdvLeftTimeText = null!;
    [View] private ButtonCtrl Button_Close = null!, ItemReBornBtn = null!, GoldReBornBtn = null!, Button_Adv = null!;
    [View] private SceneObject Button_Shadow = null!;
    [View] private Image ItemReBornImg = null!;

    private long needdiamond;
    private bool bDealed;

    private static LocalSave Save => LocalSave.Instance;

    private static BattleModuleData Run => GameLogic.Hold.BattleData;

    private static int Config(int id) => LocalModelManager.Instance.Config_config.GetValue<int>(id);

    private static int Potions => Save.GetPropByID(Config(PotionItem))?.Count ?? 0;

    private static bool CanUsePotion => Save.RunData.ItemReviveCount < Config(PotionTimes) && Potions >= Config(PotionNeed) && Config(PotionNeed) > 0;

    /// <summary>How many videos can still bring the hero back today: none against a boss, and only for the first time.</summary>
    private static int Videos =>
        Config(VideosOpen) > 0 && Save.IsSeasonVideoRebornOpen() && Save.BattleIn_GetRebornUI() == 0 && !GameLogic.Release.MapCreatorCtrl.MapHaveBoss
            ? Save.GetVideosLeft(Video).Left : 0;

    public override void OnLanguageChange()
    {
        Text_Content.Text = Text("rebornui_title");
        AdvFreeText.Text = Text("免费");
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.BattleReborn_Reborn_OnCall)
            GetUp(notification.Body is 1);
        else if (notification.Name == NotifyConst.PUB_UI_UPDATE_CURRENCY)
            ShowPrice();
    }

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = GiveUp;
        ItemReBornBtn.onClick = static () =>
        {
            if (CanUsePotion)
                Save.base_lg.Game_PassportFreeRevive(false);
        };
        GoldReBornBtn.onClick = Pay;
        Button_Adv.onClick = static () =>
        {
            if (Run.GetRebornCount() > 0 && Videos > 0)
                Save.base_lg.ViewVideoStart(Video, -1);
        };
    }

    protected override void OnOpen()
    {
        GameLogic.SetPause(true);
        WindowUI.ShowCurrency(WindowID_Currency);
        bDealed = false;
        needdiamond = GameConfig.GetRebornDiamond(Run.GetRebornCount());
        SoundManager.Instance?.PlayUI(Sound);
        Save.base_lg.LoadRewardVideoAD(Video, -1);
        // A tap that was meant for the battle does not give up.
        Button_Shadow.SetActive(true);
        mSequencePool.Get().RealTime().Wait(0.5f).Call(() => Button_Shadow.SetActive(false));
        UpdateButton();
    }

    protected override void OnClose()
    {
        GameLogic.SetPause(false);
        WindowUI.CloseCurrency();
    }

    private void UpdateButton()
    {
        ItemReBornBtn.SceneObject.SetActive(CanUsePotion);
        ItemReBornNum.Text = $"{Potions}/{Config(PotionNeed)}";
        ItemReBornTipsText.Text = CanUsePotion ? Text("重生药水不消耗复活次数") : "";
        new LocalSave.EquipOne { EquipID = Config(PotionItem) }.GetIcon(ItemReBornImg);
        ShowPrice();
        var left = Run.GetRebornCount();
        GoldReBornBtn.SceneObject.SetActive(left > 0);
        Text_Count.Text = left > 0 ? Text("rebornui_count", left) : "";
        var videos = left > 0 ? Videos : 0;
        Button_Adv.SceneObject.SetActive(videos > 0);
        AdvLeftTimeText.Text = videos > 0 ? Text("今日广告剩余次数：%s1", videos) : "";
        SkipTipsText.Text = videos > 0 ? Save.GetVideoSkipTipsText() : "";
    }

    private void ShowPrice()
    {
        var price = Text("需求货币数量", Currency.Diamonds, needdiamond);
        GoldReBornNum.Text = needdiamond < 1 ? Text("免费") : Save.GetDiamond() < needdiamond ? $"<color=#FF0000>{price}</color>" : price;
    }

    private void Pay()
    {
        if (Run.GetRebornCount() <= 0)
            return;
        // LATER: the shop for diamonds
        if (Save.GetDiamond() < needdiamond)
            TipsUIManager.Instance.Show(ETips.Tips_DiamondNotEnough);
        else if (Save.mBattleIn is { } run)
            Save.Game_Relive(run.RoomID, run.TmxID);
    }

    private void GiveUp()
    {
        if (bDealed)
            return;
        bDealed = true;
        WindowUI.CloseWindow(WindowID_BattleReborn);
        GameLogic.Self?.Reborn_DeadEnd();
        Report("NO", 0);
    }

    private void GetUp(bool free)
    {
        if (bDealed)
            return;
        bDealed = true;
        if (!free)
            Save.BattleIn_AddRebornUI();
        WindowUI.CloseWindow(WindowID_BattleReborn);
        GameLogic.Self?.DoReborn(free);
        Report("YES", (int)needdiamond);
    }

    private static void Report(string answer, int gems) => SdkManager.send_event_revival(answer, Run.Level_CurrentStage, GameLogic.Release.Mode.GetCurrentRoomID(), gems);
}
