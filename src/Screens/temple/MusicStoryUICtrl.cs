using Screens.Shared;

namespace Screens.Temple;

/// <summary>One part of a story. The player can read it once he knows its note.</summary>
public sealed partial class MusicStoryItem : Component
{
    [View] private Label NameText = null!, StoryText = null!;

    public void Init(int storyID, bool isKnown)
    {
        NameText.Text = isKnown ? Text($"乐神故事名称_{storyID}") : "...";
        StoryText.Text = isKnown ? Text($"乐神故事内容_{storyID}") : "";
    }
}

/// <summary>The story of the melody that the player has chosen in the temple, as far as he has heard it.</summary>
[Window(WindowID.WindowID_MusicStory, "Music/musicuipanel", Layer = eFront2)]
public sealed partial class MusicStoryUICtrl : MediatorCtrlBase
{
    [View] private Label TitleText = null!;
    [View] private ButtonCtrl CloseBtn = null!;
    [View] private MusicStoryItem StoryCopyItem = null!;

    private CopiedCells<MusicStoryItem> cells = null!;

    public override void OnLanguageChange()
    {
        if (Melody.Of(Save.RunData.MusicData.CurMusicID) is not { } melody)
            return;
        TitleText.Text = melody.Name;
        cells.Show([.. melody.Notes], static (cell, note) => cell.Init(note.StoryID, Melody.IsKnown(note)));
    }

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_MusicStory);
        cells = new(StoryCopyItem);
    }
}
