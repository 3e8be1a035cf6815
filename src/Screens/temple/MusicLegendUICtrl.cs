using Screens.Shared;

namespace Screens.Temple;

/// <summary>A melody in the list: being learnt, known, or still to come.</summary>
public sealed partial class MusicLegendItem : Component
{
    [View] private Label DescText = null!, NowIngText = null!, CompleteText = null!;
    [View] private SceneObject LockObj = null!, NowIngObj = null!, CompleteObj = null!;
    [View] private Image MusicIcon = null!;
    [View] private ButtonCtrl SelectBtn = null!;
    [View] private RedNodeCtrl mRedNode = null!;

    public void Init(Melody melody, Action onChosen)
    {
        var isNow = melody.ID == Melody.Current;
        var isOpen = isNow || melody.IsFullyKnown;
        DescText.Text = melody.Name;
        NowIngText.Text = Text("进行中");
        CompleteText.Text = Text("已破解");
        SpriteManager.GetCard($"musicgod_{melody.ID}", MusicIcon);
        LockObj.SetActive(!isOpen);
        NowIngObj.SetActive(isNow && !melody.IsSolved);
        CompleteObj.SetActive(melody.IsSolved);
        SelectBtn.SetEnable(isOpen);
        SelectBtn.onClick = onChosen;
        mRedNode.ShowWarning(isOpen && melody.IsDue);
    }
}

/// <summary>All melodies of the temple. Those that are known can be heard again.</summary>
[Window(WindowID.WindowID_MusicLegend, "Music/MusicLegendPanel", Layer = eFront2)]
[Listens(NotifyConst.GodMusic_Update_OnCall, NotifyConst.OnReset_Daily_OnCall)]
public sealed partial class MusicLegendUICtrl : MediatorCtrlBase
{
    [View] private Label TitleText = null!, DesText = null!;
    [View] private ButtonCtrl CloseBtn = null!;
    [View] private MusicLegendItem ItemCopyItem = null!;

    private CopiedCells<MusicLegendItem> cells = null!;

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("传说集");
        DesText.Text = Text("请选择你要聆听的传说");
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name is NotifyConst.GodMusic_Update_OnCall or NotifyConst.OnReset_Daily_OnCall)
            ShowMelodies();
    }

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = CloseWindow;
        cells = new(ItemCopyItem);
    }

    protected override void OnOpen()
    {
        SoundManager.Instance?.PlayUI(Sounds.OpenSongbook);
        ShowMelodies();
    }

    private void ShowMelodies()
    {
        var melodies = Melody.All.OrderBy(static melody => melody.ID != Melody.Current)
            .ThenBy(static melody => melody.IsOpened)
            .ThenBy(static melody => !melody.IsFullyKnown);
        cells.Show([.. melodies], static (cell, melody) => cell.Init(melody, () => OnSelectMusic(melody.ID)));
    }

    private static void OnSelectMusic(int godMusicID)
    {
        SoundManager.Instance?.PlayOnce(Sounds.Page);
        if (Save.RunData.MusicData.CurMusicID != godMusicID)
            Save.base_lg.Music_SelectMusic(godMusicID);
        CloseWindow();
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_MusicLegend);
}
