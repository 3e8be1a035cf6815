/*
 * Plays the result of a merge as one timed sequence. OnOpen takes the new piece from the proxy, or
 * closes the window if there is none. InitUI derives the piece as it was before, fills the
 * comparison lines and the cells, and then calls Play, which resets the stage and queues shaking,
 * meeting, reveal, rise and lines in that order. The lines must exist before Play, since it adds a
 * step for each. OnClose kills the sequence and then calls back to whoever opened the window.
 */
using Screens.Shared;

namespace Screens.Equipment;

/// <summary>
/// Shows the result of a merge: the old pieces shake, fly together and burst into the new one. Then a line for each change follows.
/// </summary>
[Window(WindowID.WindowID_EquipCombineUp, "EquipCombineUpUIPanel", Layer = eFront2, IsPop = false)]
public sealed partial class EquipCombineUpUICtrl : MediatorCtrlBase
{
    private const int ShakeCount = 10;
    private const float ShakeSeconds = 0.1f, MeetSeconds = 0.7f, RevealPauseSeconds = 0.7f;
    private const float RiseSeconds = 0.6f, PauseSeconds = 0.3f, RowSeconds = 0.3f;
    private const float LeanDegrees = 5, FirstRowScale = 0.3f;
    private const float StartDistance = 200;

    /// <summary>The height of the pieces: while they are merged, and when the lines stand below.</summary>
    private const float MergeY = -380, ResultY = -120;

    [View] private Label Text_Name = null!, Text_Quality = null!, Text_Success = null!;
    [View] private SceneObject successparent = null!, effect_thunder = null!, effect_rotate = null!, effect_bomb = null!;
    [View] private RectTransform iconparent = null!;
    [View] private List<SceneObject> mCopies = null!;
    [View] private SceneObject resultparent = null!;
    [View] private SceneObject comparison = null!, beforeparent = null!, afterparent = null!;
    [View] private EquipCombineAttCtrl copyatt = null!;
    [View] private TapToCloseCtrl mCloseCtrl = null!;

    /// <summary>
    /// The loaded cell under each parent, kept so that a later opening refills it instead of
    /// loading another. A null result is kept too, and is then skipped without a new try.
    /// </summary>
    private readonly Dictionary<SceneObject, EquipOneCtrl?> cells = [];
    private CopiedCells<EquipCombineAttCtrl> attList = null!;
    private Sequence? playing;

    public override void OnLanguageChange() => Text_Success.Text = Text("equip_combine_success");

    protected override void OnInit()
    {
        attList = new(copyatt);
        mCloseCtrl.OnClose = static () => WindowUI.CloseWindow(WindowID.WindowID_EquipCombineUp);
    }

    protected override void OnOpen()
    {
        if (EquipCombineUpProxy.ArgumentsOf(nameof(EquipCombineUpUICtrl), "Proxy is null.")?.equip is { } equip)
            InitUI(equip);
        else
            WindowUI.CloseWindow(WindowID.WindowID_EquipCombineUp);
    }

    protected override void OnClose()
    {
        playing?.Kill();
        EquipCombineUpProxy.Arguments?.onClose?.Invoke();
    }

    private void InitUI(LocalSave.EquipOne equip)
    {
        Debug.Log($" combine up success {equip.EquipID} quality {equip.Quality} color {equip.qualityColor}");
        // The piece that it was before has the id below its own.
        var lesserID = equip.EquipID - 1;
        // Without a row for the id below, the old piece gets the same id as the new one, so the
        // window still has something to compare.
        var hasLesser = Tables.Equip_equip.GetBeanById(lesserID) is not null;
        var before = new LocalSave.EquipOne { EquipID = hasLesser ? lesserID : equip.EquipID };
        Text_Name.Text = equip.NameOnlyString;
        Text_Quality.Text = equip.QualityString;
        Text_Name.Color = Text_Quality.Color = equip.qualityColor;
        // Index -1 stands for the line about the highest level. With 3 attributes and a new skill
        // LineCountOf gives 4, so the range is -1 to 3: highest level, attributes 0 to 2, and the
        // skill at 3.
        attList.Show([.. Enumerable.Range(-1, EquipCombineAttCtrl.LineCountOf(before, equip) + 1)], (row, index) =>
        {
            if (index < 0)
                row.UpdateMaxLevel(before, equip);
            else
                row.UpdateUI(before, equip, index);
        });
        foreach (var (index, copy) in mCopies.Index())
        {
            // The first two copies take part in each merge, any further one only when BreakNeed is
            // 3.
            copy.SetActive(index < 2 || before.BreakNeed == 3);
            ShowCell(copy, before);
        }

        ShowCell(resultparent, equip);
        ShowCell(beforeparent, before);
        ShowCell(afterparent, equip);
        Play();
    }

    private void ShowCell(SceneObject parent, LocalSave.EquipOne piece)
    {
        if (cells.TryGetValue(parent, out var loaded))
            Fill(loaded);
        else
            UIResourceCreator.Instance.GetEquip(parent.Transform, cell =>
            {
                cells[parent] = cell;
                Fill(cell);
            });

        void Fill(EquipOneCtrl? cell)
        {
            cell?.Init(piece);
            cell?.ShowLevel(false);
        }
    }

    private void Play()
    {
        // Hides what an earlier run left on the screen, as the window can open again. The copies
        // are not listed, because InitUI has just switched on the ones it needs.
        foreach (var hidden in (SceneObject[])
        [
            resultparent, successparent, comparison, effect_rotate, effect_bomb, Text_Name.SceneObject, Text_Quality.SceneObject,
        ])
            hidden.SetActive(false);
        foreach (var row in attList.Shown)
            row.SceneObject.SetActive(false);
        mCloseCtrl.Show(false);
        effect_thunder.SetActive(true);
        MoveStage(0);
        MoveCopiesTogether(0);
        // Ten swings in 10 × 0.1 = 1 second. The sine is 0 at both ends, so the copies start and
        // finish upright, with 5 degrees as the widest lean.
        playing = Tweens.New().EndWith(this).HurriedBy(new())
            .Change(ShakeCount * ShakeSeconds,
                progress => TurnCopies(MathF.Sin(progress * ShakeCount * MathF.Tau) * LeanDegrees), Ease.Linear)
            .Change(MeetSeconds, MoveCopiesTogether)
            .Call(ShowNewPiece)
            .Wait(RevealPauseSeconds)
            .Change(RiseSeconds, MoveStage, Ease.Linear)
            .Call(() =>
            {
                foreach (var shown in (SceneObject[])[successparent, Text_Name.SceneObject, Text_Quality.SceneObject])
                    shown.SetActive(true);
            })
            .Wait(PauseSeconds)
            .Call(() => comparison.SetActive(true));
        // Adds the lines one after another, each growing from 0.3 to full size. The steps above
        // take 3.3 seconds, so with 5 lines the way to close appears after 4.8 seconds, unless the
        // sequence is hurried.
        foreach (var row in attList.Shown)
            playing.Call(() => row.SceneObject.SetActive(true))
                .Change(RowSeconds, progress => row.Transform.LocalScale = new(FirstRowScale + (1 - FirstRowScale) * progress));
        playing.Call(() => mCloseCtrl.Show(true));
    }

    /// <summary>
    /// Halfway the height is -380 + 260 × 0.5 = -250.
    /// </summary>
    private void MoveStage(float progress) => iconparent.AnchoredPosition = new(0, MergeY + (ResultY - MergeY) * progress);

    private void TurnCopies(float degrees)
    {
        foreach (var (index, copy) in mCopies.Index())
            copy.Transform.LocalEulerAngles = new(0, 0, index == 0 ? degrees : -degrees);
    }

    /// <summary>Moves the old pieces together, and makes the lightning between them shorter.</summary>
    private void MoveCopiesTogether(float progress)
    {
        // At 0 the two stand at -200 and 200, at 0.5 at -100 and 100, and at 1 both are in the
        // middle. A third copy is not moved. The lightning ends with no width, so ShowNewPiece
        // need not hide it.
        mCopies[0].Transform.LocalPosition = new(-StartDistance * (1 - progress), 0, 0);
        mCopies[1].Transform.LocalPosition = new(StartDistance * (1 - progress), 0, 0);
        effect_thunder.Transform.LocalScale = new(1 - progress, 1, 1);
    }

    /// <summary>Shows the new piece in place of the old ones.</summary>
    private void ShowNewPiece()
    {
        mCopies.ForEach(static copy => copy.SetActive(false));
        foreach (var shown in (SceneObject[])[resultparent, effect_rotate, effect_bomb])
            shown.SetActive(true);
    }
}
