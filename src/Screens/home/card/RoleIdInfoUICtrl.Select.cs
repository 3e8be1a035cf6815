using Qel.Util;
using Screens.Equipment;
using Screens.Shared;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>The sheet on which the player chooses a portrait and a frame, and reads what each of them gives.</summary>
public sealed partial class RoleIdInfoUICtrl
{
    [View] private SceneObject SelectParent = null!;
    [View] private Label SelectTitle = null!, SelectNameText = null!, SelectQualityText = null!, SelectAttrText = null!,
        SelectDescText = null!, HaveNumText = null!, UseBtnText = null!, WearText = null!;
    [View] private Label PhotoToggleText = null!, KuangToggleText = null!;
    [View] private ButtonCtrl SelectCloseBtn = null!, UseBtn = null!;
    [View] private Image SelectIcon = null!, SelectKuang = null!;
    [View] private Transform SelectEffectTran = null!, WearEffectTran = null!;
    [View] private Toggle PhotoToggle = null!, KuangToggle = null!;
    [View] private ScrollView RoleScroll = null!;
    [View] private RoleIdInfoItemOne RoleCopyItem = null!;
    [View] private RedNodeCtrl UseBtnRed = null!;

    private readonly EffectLoader selectLight = new(), wearLight = new();
    private List<Head> heads = [];
    private CopiedCells<RoleIdInfoItemOne> cells = null!;
    private Sheet selectionSheet = null!;
    private Head? chosenHead;
    private int shownType;

    private void InitSelect()
    {
        selectionSheet = new(SelectParent, SelectCloseBtn);
        cells = new(RoleCopyItem, RoleScroll.Content!.SceneObject);
        ChangeBtn.onClick = OpenSelection;
        UseBtn.onClick = WearOrUnlock;
        PhotoToggle.ValueChanged = isOn => ShowType(Heads.PhotoType, isOn);
        KuangToggle.ValueChanged = isOn => ShowType(Heads.FrameType, isOn);
    }

    private void OpenSelection()
    {
        selectionSheet.Open();
        PhotoToggle.SetQuietly(shownType == Heads.PhotoType);
        KuangToggle.SetQuietly(shownType == Heads.FrameType);
        ShowPage();
        wearLight.StopLoad();
        selectLight.PlayUIEffect(SelectEffect, SelectEffectTran);
    }

    private void ShowType(int type, bool isOn)
    {
        if (!isOn || type == shownType)
            return;
        SoundManager.Instance?.PlayOnce(Sounds.Page);
        shownType = type;
        ShowPage();
    }

    /// <summary>Lists the portraits or the frames, and chooses the one that the player wears, or else the first one.</summary>
    private void ShowPage()
    {
        chosenHead = null;
        ShowList(sortsAgain: true);
    }

    /// <param name="sortsAgain">Whether to sort the list again. If not, even what has just been unlocked stays in its place.</param>
    private void ShowList(bool sortsAgain)
    {
        if (sortsAgain)
            heads = Heads.AllOfType(shownType);
        chosenHead ??= heads.Find(static row => row.IsWorn) ?? heads.FirstOrDefault();
        cells.Show(heads, (cell, row) => cell.Init(row, Choose));
        ShowChosen();
    }

    private void Choose(Head row)
    {
        if (row == chosenHead)
            return;
        chosenHead = row;
        ShowChosen();
    }

    private void ShowChosen()
    {
        if (chosenHead is not { } row)
            return;
        foreach (var cell in cells.Shown)
            cell.SetCheckShow(row.ID);
        row.Show(SelectIcon, SelectKuang);
        // A portrait is shown in the frame that the player wears.
        if (row.Type == Heads.PhotoType)
            Portrait.Show(SelectIcon, SelectKuang, row.ID, Save.RunData.Head.UseHeadBottom);
        SelectNameText.Text = Text($"头像名称_{row.ID}");
        SelectDescText.Text = Text($"头像获取途径_{row.ID}");
        SelectQualityText.Text = Text($"equip_quality_{row.Quality}");
        SelectQualityText.Color = LocalSave.QualityColors(int.TryParse(row.Quality, out var quality) ? quality : 0);
        SelectAttrText.Text = string.Join('\n', Attributes(row));
        HaveNumText.Text = Text("已获得：%s1", OwnedCountText(row.Type));
        UseBtn.SceneObject.SetActive(!row.IsWorn);
        WearText.Text = row.IsWorn ? Text("已穿戴") : "";
        UseBtnText.Text = Text(row.IsOwned ? "穿戴" : "解锁");
        UpdateRedNode(UseBtnRed, !row.IsOwned && row.IsMatEnough, RedNodeType.eWarning);
    }

    /// <summary>A line for each attribute that a portrait or a frame gives.</summary>
    private static IEnumerable<string> Attributes(Head row) => (row.PropSet ?? [])
        .SelectMany(static entry => Utils.ParseStringToString(entry.StrValue) ?? [])
        .Select(Goods_goods.GetGoodShowData)
        .OfType<Goods_goods.GoodShowData>()
        .Select(static attribute => AttributeTexts.GetIcon(attribute.goodDataType)
            + AttributeTexts.GetAttributeBaseEx(attribute.goodType + ": ", attribute.goodDataType)
            + AttributeTexts.GetValue(attribute));

    /// <summary>How many portraits or frames the player has, and how many he can get in all.</summary>
    private static string OwnedCountText(int type)
    {
        var open = Heads.AllOfType(type).FindAll(static head => head.IsOpen == 1 || head.IsOwned || head.IsMatEnough);
        return $"{open.Count(static head => head.IsOwned)}/{open.Count}";
    }

    /// <summary>Puts the chosen one on if the player owns it. If not, asks him whether to pay for it.</summary>
    private void WearOrUnlock()
    {
        if (chosenHead is not { } row)
            return;
        if (row.IsOwned)
            Save.base_lg.Head_Use(row.ID, !row.IsWorn);
        else if (row.ConsumeSet.Costs() is [_, ..] costs)
            WindowUI.ShowWindow(WindowID_PopWindow2, new PopWindow2Proxy(new()
            {
                title = Text(row.Type == Heads.PhotoType ? "解锁头像" : "解锁头像框"),
                DescStr = Text(row.Type == Heads.PhotoType ? "是否解锁头像" : "是否解锁头像框"),
                NeedMatList = costs,
                OnClickCall = () => Save.base_lg.Head_Lock(row.ID),
            }));
    }
}
