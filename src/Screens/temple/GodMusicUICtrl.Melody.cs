namespace Screens.Temple;

/// <summary>The melody is heard note by note, and played on seven bells.</summary>
public sealed partial class GodMusicUICtrl
{
    private const int KeyEffect = 10008110, NoteEffect = 10008111;
    private const int ListenEffect = 10008105, PlayEffect = 10008100, BellsEffect = 10008107, RestEffect = 10008101;
    private const int BellsRestEffect = 10008104, InviteEffect = 10008102, RightEffect = 10008103, WrongEffect = 10008108;

    [View] private ButtonCtrl ListenBtn = null!, StartPlayBtn = null!;
    [View] private ButtonCtrl[] MusicBtnList = null!;
    [View] private Transform MusicBtnEffectTran = null!;
    [View] private Label ListenText = null!, StartPlayText = null!, PlayMusicDesc = null!;

    private readonly EffectLoader keyLight = new();
    private List<int>? played; // the notes so far; null while the player does not play
    private Sequence? steps;
    private bool isListening, isAnswering;
    private int heard;

    private void InitMelody()
    {
        ListenBtn.onClick = Listen;
        StartPlayBtn.onClick = () =>
        {
            var isNew = played is null;
            Refresh();
            if (isNew)
                Play();
            lights.Play(isNew ? PlayEffect : RestEffect, StartPlayBtn.Transform);
            lights.Play(isNew ? BellsEffect : BellsRestEffect, MusicBtnEffectTran);
        };
        foreach (var (index, bell) in MusicBtnList.Index())
        {
            bell.onClick = () => OnClickMusicBtn(index + 1);
            bell.SceneObject.GetComponentInChildren<Label>()!.Text = $"{index + 1}";
        }
    }

    private void WriteMelody()
    {
        ListenText.Text = Text("聆听");
        StartPlayText.Text = Text(played is null ? "开始演奏" : "取消演奏");
        PlayMusicDesc.Text = Text("请演奏你听到的旋律，以解锁宝箱");
    }

    private void Stop()
    {
        steps?.Kill();
        played = null;
        isListening = false;
        foreach (var holder in (ReadOnlySpan<Transform>)[ListenBtn.Transform, StartPlayBtn.Transform, MusicBtnEffectTran])
            lights.Stop(holder);
        keyLight.StopLoad();
        WriteMelody();
    }

    /// <summary>Plays a note a second, as many as are known.</summary>
    private void Listen()
    {
        Stop();
        isListening = true;
        heard = 0;
        lights.Play(ListenEffect, ListenBtn.Transform);
        steps = Tweens.New().Wait(1).Call(ListenMusic).Loop();
    }

    private void ListenMusic()
    {
        if (heard == melody.KnownCount)
        {
            Refresh();
            return;
        }

        Sound(melody.Notes[heard].NoteID, heard, melody.ShowsKeys);
        heard++;
    }

    private void Play()
    {
        played = [];
        foreach (var note in notes.Shown)
            note.Show(0, "");
        WriteMelody();
    }

    private void OnClickMusicBtn(int note)
    {
        if (played is null)
        {
            SoundManager.Instance?.PlayUI(Sounds.FirstNote - 1 + note);
            return;
        }

        if (played.Count == melody.Notes.Count)
            return; // it is being judged
        played.Add(note);
        notes.Shown.ElementAt(played.Count - 1).Show(note, "");
        Sound(note, played.Count - 1, showsKey: true);
        if (played.Count == melody.Notes.Count)
            steps = Tweens.After(0.5f, JudgeAnswer);
    }

    private void JudgeAnswer()
    {
        var isRight = melody.IsWhole && played!.SequenceEqual(melody.Notes.Select(static note => note.NoteID));
        isAnswering = isRight && !melody.IsSolved;
        if (isAnswering)
            Save.base_lg.Music_Answer(melody.ID, played!);
        else
            WindowUI.ShowWindow(isRight ? WindowID.WindowID_MusicSuccess : WindowID.WindowID_MusicFail);
        Stop();
    }

    /// <summary>Runs when the player has read how he played.</summary>
    private void TellAnswer(bool isRight)
    {
        if (!isRight)
        {
            lights.Play(RestEffect, StartPlayBtn.Transform);
            lights.Play(WrongEffect, MusicBtnEffectTran);
        }
        else if (isAnswering)
            lights.Play(RightEffect, BigRewardBtn.Transform);
        isAnswering = false;
    }

    /// <summary>Once all notes are known, the bells ask to be played.</summary>
    private void OnPlayOpenEffect()
    {
        if (!bOpened || !melody.IsWhole)
            return;
        lights.Play(PlayEffect, StartPlayBtn.Transform);
        lights.Play(InviteEffect, MusicBtnEffectTran);
    }

    private void Sound(int note, int index, bool showsKey)
    {
        SoundManager.Instance?.PlayUI(Sounds.FirstNote - 1 + note);
        notes.Shown.ElementAt(index).Cheer(NoteEffect);
        if (showsKey)
            keyLight.PlayUIEffect(KeyEffect, MusicBtnList[note - 1].Transform);
    }
}
