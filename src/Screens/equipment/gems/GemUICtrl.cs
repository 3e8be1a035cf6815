using Screens.Shared;
using OpenType = Game.Ui.GemUIModuleProxy.OpenType;

namespace Screens.Equipment;

/// <summary>Lists the gems that fit a socket, or all gems that can be merged.</summary>
[Window(WindowID.WindowID_GemPanel, "gemuipanel", IsPop = false)]
public sealed partial class GemUICtrl : MediatorCtrlBase
{
    private const int UsualPage = 0, BrightPage = 1;

    [View] private Label Text_Title = null!, Text_Empty = null!, NormalBtnText = null!, ColorBtnText = null!, copyiteminfotext = null!;
    [View] private ButtonCtrl Button_Close = null!;
    [View] private SceneObject ToggleParent = null!, copyitems = null!;
    [View] private Toggle NormalBtn = null!, ColorBtn = null!;
    [View] private GemInfinity mInfinity = null!;
    [View] private NextStepRow Source = null!;

    private List<LocalSave.EquipOne> listedGems = [];
    private GemUIModuleProxy.Transfer transfer = new();
    private int placeKind, page;

    private int Stage => transfer.one?.data?.StepLevel ?? 0;

    public override void OnLanguageChange()
    {
        Text_Empty.Text = Text("暂无宝石");
        NormalBtnText.Text = Text("普通宝石");
        ColorBtnText.Text = Text("多彩宝石");
        Text_Title.Text = Text(transfer.type == OpenType.eNormal ? "宝石镶嵌" : "宝石合成");
        ShowGems();
    }

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_GemPanel);
        mInfinity.copyItem = copyitems;
        mInfinity.updatecallback = FillCell;
        mInfinity.Init(0);
        foreach (var (page, toggle) in new[] { NormalBtn, ColorBtn }.Index())
            ToggleAddOnValueChange(toggle, isOn =>
            {
                if (!isOn || this.page == page)
                    return;
                SoundManager.Instance?.PlayOnce(Sounds.Page);
                this.page = page;
                ShowGems();
                mInfinity.ScrollToItem(0);
            });
    }

    protected override void OnOpen()
    {
        if (GemUIModuleProxy.Arguments is not { } arguments)
            return;
        transfer = arguments;
        placeKind = Gem_gemModel.GetGemPos(arguments.one?.Position ?? -1);
        var takesBright = Gem_gemModel.TakesColoured(arguments.SoltIdx, Stage);
        ToggleParent.SetActive(takesBright);
        var hasOnlyBright = takesBright && GemsOf(UsualPage).Count == 0 && GemsOf(BrightPage).Count > 0;
        page = hasOnlyBright ? BrightPage : UsualPage;
        (hasOnlyBright ? ColorBtn : NormalBtn).IsOn = true;
        OnLanguageChange();
    }

    protected override void OnClose() => page = UsualPage;

    private List<LocalSave.EquipOne> GemsOf(int page)
    {
        var isForWornPiece = transfer is { SoltIdx: > 1, one.DItemData: { } piece } && piece.Place().Box == Pieces.WornBox;
        var wornKinds = isForWornPiece ? Save.Upgrades.WornGemKinds() : [];
        return
        [
            .. from item in Save.GetProps((int)EquipType.eGem, withWorn: false)
               let gem = Save.GetEquipOneByDitem(item, isWear: false)
               where GemTexts.IsBright(gem.data) == (page == BrightPage) && !wornKinds.Contains(gem.Type)
               orderby gem.Type, gem.data!.StepLevel descending, gem.EquipID descending
               select gem,
        ];
    }

    private void ShowGems()
    {
        listedGems = GemsOf(page);
        Text_Empty.SceneObject.SetActive(listedGems.Count == 0);
        var source = page == BrightPage ? NextStep.BrightGems : NextStep.Gems;
        Source.Show(listedGems.Count == 0 ? source : null, static next =>
        {
            WindowUI.CloseWindow(WindowID.WindowID_GemPanel);
            next();
        });
        var usualHeight = ((RectTransform)copyitems.Transform).Size.Y;
        foreach (var (index, gem) in listedGems.Index())
        {
            copyiteminfotext.Text = GemOneCtrl.Describe(gem, transfer.type, placeKind);
            mInfinity.SetRowLength(index, usualHeight + GemOneCtrl.ExtraHeight(copyiteminfotext.PreferredHeight));
        }

        mInfinity.SetItemCount(listedGems.Count);
    }

    private void FillCell(int index, GemOneCtrl cell)
    {
        if (listedGems.ElementAtOrDefault(index) is not { } gem)
            return;
        cell.SceneObject.Name = $"Item{index}";
        cell.Init(transfer.SoltIdx, gem, transfer.one, transfer.type, placeKind);
    }
}
