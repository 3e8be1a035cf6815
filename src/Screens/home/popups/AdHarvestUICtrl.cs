using Game.App;
using Game.Battle;
using Qel.Util;

namespace Screens.Home;

/// <summary>What has fallen into the basket of the harvest talent, and when it can be emptied.</summary>
[Window(WindowID.WindowID_AdHarvest, "AdHarvestUIPanel")]
public sealed partial class AdHarvestUICtrl : MediatorCtrlBase, IUpdate
{
    private const int CellsPerLine = 6, MaxUnscrolledCells = 12;
    private const float CellWidth = 140, CellHeight = 140, Margin = 10, CellDelaySeconds = 0.03f, CellScale = 1.3f;
    private const int RewardIntervalSeconds = 3600;

    // The text on the button is large while there is something to claim. While there is not, another line stands below it.
    private const int ClaimFontSize = 45, WaitFontSize = 35, ClaimTextY = 4, WaitTextY = 24;

    [View] private Label mTitleCtrl = null!, Text_Gold = null!, Text_EquipExp = null!,
        mUILineCtrl = null!, Text_reward1 = null!, Text_reward2 = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Shadow = null!, Button_Harvest = null!;
    [View] private ScrollRectBase mScrollRect = null!;

    private AdHarvestBattleCtrl? battle;
    private LocalViewObjectPool? pool;

    /// <summary>The seconds that the window shows as gathered; -1 to write the texts again.</summary>
    private long shownSeconds = -1;

    /// <summary>The hero at work. He is created when he is first asked for.</summary>
    [ForScripts]
    public AdHarvestBattleCtrl mBattleCtrl =>
        battle.Exists() ? battle : battle = new SceneObject("harvest_battle").AddComponent<AdHarvestBattleCtrl>();

    public override void OnLanguageChange()
    {
        mTitleCtrl.Text = Text("adharvest_title");
        Text_EquipExp.Text = Text("adharvest_equipexp_drop", GameConfig.GetHarvestMaxDay());
        Text_Gold.Text = $"+{Save.Talents.GoldPerMinute()}/{Text("adharvest_minute")}";
        Text_reward2.Text = Text("adharvest_reward2");
        shownSeconds = -1;
    }

    public void Update()
    {
        var seconds = Math.Min(Save.mHarvest.get_harvest_time(), Save.mHarvest.mMaxTime);
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        var timeText = $"{Text("adharvest_time")} {Utils.GetSecond3String(shownSeconds)}";
        mUILineCtrl.Text = Save.mHarvest.IsFull ? $"{Text("adharvest_full")} {timeText}" : timeText;
        var canReward = Save.mHarvest.get_can_reward();
        Button_Harvest.SetEnable(canReward);
        Text_reward2.SceneObject.SetActive(!canReward);
        Text_reward1.Text = canReward
            ? Text("adharvest_button")
            : Text("adharvest_reward1", Utils.GetSecond3String(Math.Max(0, RewardIntervalSeconds - shownSeconds)));
        Text_reward1.FontSize = canReward ? ClaimFontSize : WaitFontSize;
        Text_reward1.Rect.AnchoredPosition = new(0, canReward ? ClaimTextY : WaitTextY);
    }

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = Button_Shadow.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_AdHarvest);
        Button_Harvest.onClick = Claim;
        LocalViewObjectPool.CreateForItems(this, pool =>
        {
            this.pool = pool;
            if (bOpened)
                ShowGoods();
        });
    }

    protected override void OnOpen()
    {
        SdkManager.send_event_harvest("show", result: "", reason: "", coins: 0, gems: 0);
        Save.Talents.FillBasket();
        ShowGoods();
    }

    /// <summary>Shows what was gathered: the cells appear one after the other.</summary>
    private void ShowGoods()
    {
        mSequencePool.Clear();
        pool?.Collect<PropOneEquip>();
        if (pool is null || mScrollRect.Content is not { } content)
            return;
        var drops = Save.mHarvest.GetList();
        var showing = mSequencePool.Get();
        foreach (var (index, drop) in drops.Index())
            showing.Call(() => PlaceDrop(drop, index, content)).Wait(CellDelaySeconds);
        content.Pivot = new(0, 1);
        content.LocalScale = new(content.Rect.Width / (CellsPerLine * CellWidth + Margin));
        content.SizeDelta = content.SizeDelta with { Y = ((drops.Count + CellsPerLine - 1) / CellsPerLine) * CellHeight };
        mScrollRect.Enabled = drops.Count > MaxUnscrolledCells;
    }

    private void PlaceDrop(DropData drop, int index, RectTransform content)
    {
        if (pool?.DeQueue<PropOneEquip>() is not { } cell)
            return;
        var cellTransform = (RectTransform)cell.Transform;
        GameTools.SetParentNormal(cellTransform, content);
        cellTransform.AnchorMin = new(0, 1);
        cellTransform.AnchorMax = new(0, 1);
        cellTransform.Pivot = new(0, 1);
        cellTransform.AnchoredPosition = new(index % CellsPerLine * CellWidth + Margin, -(index / CellsPerLine) * CellHeight - Margin);
        cellTransform.LocalScale = new(CellScale);
        // The record names gold by its CurrencyType, the cell by its row in the table of currencies.
        cell.InitProp(drop.type == PropType.eCurrency ? new(drop.type, Currency.Gold, drop.count) : drop);
    }

    private static void Claim()
    {
        Save.Talents.FillBasket(); // gold has gone on gathering while the window was open
        var drops = Save.mHarvest.GetList();
        SdkManager.send_event_harvest("click", result: "", reason: "", coins: 0, gems: 0);
        var gold = drops.Where(static drop => drop is { type: PropType.eCurrency, id: (int)CurrencyType.Gold })
            .Sum(static drop => drop.count);
        var equipExp = drops.Where(static drop => drop.is_equipexp).Sum(static drop => drop.count);
        SdkManager.send_event_harvest("end", "success", reason: "", gold, equipExp);
        // The window shows no more of it from now on, so the request must not get lost.
        Save.base_lg.SendReliably(static () => LuaInterfaces.BaseInterface.SendNpcServiceCmd(HarvestRules.Service, cmdID: 0));
        Save.mHarvest.Get_to_pack();
        WindowUI.CloseWindow(WindowID.WindowID_AdHarvest);
    }
}
