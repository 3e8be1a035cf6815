using ClientLogic.Data;

namespace Screens.Equipment;

/// <summary>Shows what a piece of equipment would become in the ancient forge.</summary>
[Window(WindowID.WindowID_ElderAttrPrevUI, "MainUI/YuanGuShuXingYuLanPanel")]
public sealed partial class ElderAttrPrevUICtrl : MediatorCtrlBase
{
    /// <summary>The height of the window, and of its two parts that may be missing.</summary>
    private const float FullHeight = 812, PowersHeight = 160, BasicsHeight = 250;

    [View] private Canvas mCanvas = null!;
    [View] private ButtonCtrl mCloseBtn = null!;
    [View]
    private Label Text_Title = null!, AttrTitle = null!, NowElderTitle = null!,
        NowElderAttrText = null!, NextElderTitle = null!, NextElderAttrText = null!;
    [View] private StarUpAttributeOne NowAttrOne = null!, NextAttrOne = null!;
    [View] private SceneObject NowElderAttrParent = null!, AattributeParent = null!;
    [View] private Image ElderImg = null!;
    [View] private RectTransform BgImg = null!;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("远古属性预览");
        AttrTitle.Text = Text("基础属性");
        Show();
    }

    protected override void OnInit() =>
        ClosePanelAction = mCloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_ElderAttrPrevUI);

    protected override void OnOpen()
    {
        var layerBelow = EquipInfoModuleProxy.Arguments?.LayerNum ?? 0;
        SetLayer(mCanvas.SceneObject, layerBelow > 0 ? layerBelow + 1 : 0);
    }

    private void Show()
    {
        if (EquipInfoModuleProxy.Arguments is not { one: { data: { } row } piece } transfer)
            return;
        if (Tables.ItemCompound.GetAncientRecipe(row)?.MainItemID is not { } nextId)
            return;
        var item = transfer.ditem is { } validItem && validItem.IsValid() ? validItem : null;
        var powers = AncientTexts.GetEquipElderAttrText(item, nextId);
        NowElderAttrParent.SetActive(powers.Length > 0);
        NowElderTitle.Text = Text("当前远古属性");
        NowElderAttrText.Text = Text("远古属性：%s1", powers);
        NextElderTitle.Text = Text(powers.Length > 0 ? "下阶远古属性(从以下属性中随机生成一条)" : "远古属性(从以下属性中随机生成一条)");
        NextElderAttrText.Text = string.Join('\n',
            AncientTexts.GetBottomRecastAttrPrev(Tables.Equip_equip.GetBeanById(nextId)?.ElderAttrID ?? -1));
        SpriteManager.GetAncientMark(nextId, ElderImg);
        AattributeParent.SetActive(item is not null);
        var missingHeight = (powers.Length > 0 ? 0 : PowersHeight) + (item is null ? BasicsHeight : 0);
        BgImg.Size = BgImg.Size with { Y = FullHeight - missingHeight };
        if (item is not null)
            ShowAttributes(piece, nextId, item);
    }

    private void ShowAttributes(LocalSave.EquipOne currentPiece, int nextId, DItem item)
    {
        NowAttrOne.SetArrowShow(false);
        NextAttrOne.SetArrowShow(true);
        NowAttrOne.InitEquipData(currentPiece, item, item.Star, isStageUp: false);
        NextAttrOne.InitEquipData(new() { EquipID = nextId }, item, item.Star, isStageUp: false);
    }
}
