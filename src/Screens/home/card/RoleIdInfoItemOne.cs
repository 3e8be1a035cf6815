/*
 * Fills one cell of the portrait list from a Head row and lets the cell recognise itself later.
 * Init stores the row's ID; SetCheckShow and PlayUnLockEffect compare it with the ID they receive,
 * so the sheet can make the same call on all shown cells. Init must therefore run first.
 */
using System.Numerics;

namespace Screens.Home;

/// <summary>A portrait or a frame in the list. Marks tell whether it is worn or still locked.</summary>
public sealed partial class RoleIdInfoItemOne : Component
{
    private const int UnlockEffect = 10008283;
    private const float ChosenScale = 1.08f, HopSeconds = 0.15f;

    [View] private ButtonCtrl RoleBtn = null!;
    [View] private Image RoleIcon = null!, KuangIcon = null!;
    [View] private SceneObject CheckImg = null!, UseObj = null!, LockObj = null!;
    [View] private Label UseText = null!;
    [View] private RedNodeCtrl RedNode = null!;

    private readonly EffectLoader unlockLight = new();
    private int headID;

    public void Init(Head row, Action<Head> onChosen)
    {
        headID = row.ID;
        // Ends a light left from an earlier fill, so PlayUnLockEffect has to come after Init.
        unlockLight.StopLoad();
        row.Show(RoleIcon, KuangIcon);
        RoleIcon.PaintMode = KuangIcon.PaintMode = row.IsOwned ? PaintMode.Normal : PaintMode.Gray;
        UseObj.SetActive(row.IsWorn);
        UseText.Text = Text("使用中");
        LockObj.SetActive(!row.IsOwned);
        RedNode.ShowWarning(!row.IsOwned && row.IsMatEnough);
        RoleBtn.onClick = () => onChosen(row);
    }

    public void SetCheckShow(int chosenID)
    {
        var isChosen = chosenID == headID;
        CheckImg.SetActive(isChosen);
        // Starts from the present size: a cell that stays unchosen goes from 1 to 1 and does not
        // move, while a newly chosen one grows to 1.08.
        var from = Transform.LocalScale.X;
        Tweens.New().InRealTime().EndWith(this)
            .Change(HopSeconds, progress => Transform.LocalScale = Vector3.One * float.Lerp(from, isChosen ? ChosenScale : 1, progress));
    }

    public void PlayUnLockEffect(int id) => unlockLight.Show(id == headID, UnlockEffect, RoleIcon.Transform);
}
