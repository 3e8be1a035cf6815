using System.Globalization;
using ClientLogic.NetPacket;
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Rewards;

/// <summary>Lists what a box may hold, and how likely each item is. If the box belongs to the player, he can open it here.</summary>
[Window(WindowID.WindowID_TreasureUI, "SuiJiBaoXiangViewPanel", IsPop = false,
    State = WindowState.Anywhere, Name = "TreasureModuleMediator")]
[Listens(Update_Equip_Level_Info, Use_ItemBox_OnCall, On_EquipLock_Update_OnCall)]
public sealed partial class TreasureUICtrl : MediatorCtrlBase
{
    [View] private Label Text_Title = null!, Text_Quality = null!,
        Text_Info = null!, Text_Des = null!, Text_Close = null!, Text_Open = null!;
    [View] private SceneObject equipparent = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Cancel = null!, Button_Open = null!;
    [View] private ScrollRectBase mInfinity = null!;
    [View] private ChanceRow mCopyItem = null!;

    private CopiedCells<ChanceRow> rows = null!;
    private EquipOneCtrl icon = null!;
    private EquipInfoModuleProxy.Transfer transfer = new();

    public override void OnLanguageChange()
    {
        Text_Close.Text = Text("关闭");
        Text_Open.Text = Text("开启");
        if (transfer.one is not { } box)
            return;
        Text_Title.Text = box.NameOnlyString;
        Text_Quality.Text = box.QualityString;
        Text_Info.Text = box.InfoString;
        Text_Quality.Color = LocalSave.QualityColors(box.Quality);
        var ownDescription = $"装备信息描述{box.EquipID}";
        Text_Des.Text = Text(LanguageManager.Instance.IshaveStrByID(ownDescription) ? ownDescription : "打开宝箱有几率获得以下物品：");
    }

    protected override void OnInit()
    {
        rows = new(mCopyItem, mInfinity.Content!.SceneObject);
        icon = UIResourceCreator.Instance.GetEquip(equipparent.Transform)!;
        ClosePanelAction = Button_Close.onClick = Button_Cancel.onClick = CloseUI;
        Button_Open.onClick = OpenTreasure;
    }

    protected override void OnOpen()
    {
        transfer = EquipInfoModuleProxy.Arguments ?? new();
        Button_Open.SceneObject.SetActive(!transfer.IsPreview);
        if (transfer.one is not { } box)
            return;
        icon.Init(box);
        icon.ShowLevel(false);
        icon.SetCountShow(transfer.IsShowCount);
        var row = Tables.Treasure.GetBeanById(box.EquipID);
        rows.Show(row?.RID ?? [], (cell, entry) =>
        {
            if (new[] { entry }.Rewards() is not [var reward])
                return;
            var chancePercent = entry.GetArg(2, defaultValue: 0) / (float)Math.Max(1, row!.DIVISOR);
            cell.Init(reward with { count = 0 }, chancePercent.ToString(CultureInfo.InvariantCulture) + "%");
        });
    }

    /// <summary>Opens the box. If the player has several, he is first asked how many to open.</summary>
    private void OpenTreasure()
    {
        var box = transfer.one!;
        if (Save.GetPropByID(box.EquipID) is { Count: > 1 })
        {
            WindowUI.ShowWindow(WindowID.WindowID_RewardBoxNumUI, new RewardBoxNumProxy(new() { mEquipData = box }));
            return;
        }

        var isOpenable = box.data is { PropType: (int)EquipType.eSecretItem or (int)EquipType.eBuildGains }
            or { PropType: (int)EquipType.eRewardBox, BoxDropID.Length: > 0 };
        if (isOpenable)
        {
            Save.item_lg.GetNoticeItem((byte)ITEM_NOTICE_TYPE.INT_OFFFINE_RWARD).ClientItemList.Clear();
            Save.base_lg.Item_UseItem((long)box.ItemGUID, itemNum: 1, selectIndex: 0);
        }

        CloseUI();
    }

    private void CloseUI()
    {
        transfer.closecallback?.Invoke();
        WindowUI.CloseWindow(WindowID.WindowID_TreasureUI);
    }
}
