using ClientLogic.NetPacket;
using Mvc.Patterns;
using Screens.Shared;

namespace Screens.Rewards;

/// <summary>Asks how many boxes of one kind to open at once. The player types the number, uses two buttons, or moves a slider.</summary>
[Window(WindowID.WindowID_RewardBoxNumUI, "RewardBoxNumpanel")]
public sealed partial class RewardBoxNumUICtrl : MediatorCtrlBase
{
    private const int MaxAtOnce = 99;

    [View] private SceneObject mCanvas = null!, InputNumParent = null!;
    [View] private Label Text_Title = null!, Text_Content = null!, SureBtnText = null!;
    [View] private ButtonCtrl InputAddBtn = null!, InputReduceBtn = null!, InputMaxBtn = null!, SureBtn = null!, CloseBtn = null!;
    [View] private Slider InputSlider = null!;
    [View] private InputField mInputField = null!;

    private LocalSave.EquipOne? boxItem;
    private NumberInput number = null!;

    private int MaxCount => Math.Min(boxItem?.Count ?? 1, MaxAtOnce);

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("UICommon_Tip");
        Text_Content.Text = Text("请输入开启宝箱数量");
        SureBtnText.Text = Text("开启");
    }

    protected override void OnInit()
    {
        number = new(mInputField, InputAddBtn, InputReduceBtn, () => MaxCount, count => InputSlider.Value = count);
        InputMaxBtn.onClick = () => number.Value = MaxCount;
        InputSlider.Min = 1;
        InputSlider.UsesWholeNumbers = true;
        InputSlider.ValueChanged = count => number.Value = (int)count;
        ClosePanelAction = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_RewardBoxNumUI);
        SureBtn.onClick = () =>
        {
            if (boxItem is not { } boxes)
                return;
            // The window that shows what was in the boxes must list only these.
            Save.item_lg.GetNoticeItem((byte)ITEM_NOTICE_TYPE.INT_OFFFINE_RWARD).ClientItemList.Clear();
            Save.base_lg.Item_UseItem((long)boxes.ItemGUID, InputNumParent.ActiveSelf ? number.Value : 1, selectIndex: 0);
            WindowUI.CloseWindow(WindowID.WindowID_RewardBoxNumUI);
            WindowUI.CloseWindow(WindowID.WindowID_TreasureUI);
        };
    }

    protected override void OnOpen()
    {
        var transfer = RewardBoxNumProxy.Arguments ?? new();
        SetLayer(mCanvas, transfer.LayerNum);
        boxItem = transfer.mEquipData;
        InputSlider.Max = MaxCount;
        number.Value = 1;
    }

    protected override void OnClose() => Facade.Instance.RemoveProxy(RewardBoxNumProxy.NAME);
}
