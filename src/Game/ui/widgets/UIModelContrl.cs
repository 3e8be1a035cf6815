using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>Lets the player turn a hero or a pet with the finger. While it turns, the page around it stays.</summary>
public sealed class UIModelContrl : Component, IBeginDrag, IDrag, IEndDrag
{
    private bool lockDrag, canDrag;

    /// <summary>What turns; the first child unless set.</summary>
    public IReadOnlyList<SceneObject> targetGo
    {
        get => field ??= Transform.ChildCount > 0 ? [Transform.GetChild(0).SceneObject] : [];
        set;
    }

    /// <summary>Degrees a second for each unit of the finger's way in a frame.</summary>
    public float rotSpeed { get; set; } = 45;

    public void SetLockDrag(bool value) => lockDrag = value;

    public void OnResetRotation()
    {
        foreach (var target in targetGo)
            target.Transform.EulerAngles = new(0, 180, 0);
    }

    /// <summary>Lets a finger turn it from now on, unless it is locked or the finger lies beside it.</summary>
    [ForScripts]
    public void StartDragModel(Vector2 position) => canDrag = !lockDrag && Transform is RectTransform rect && rect.Contains(position);

    public void DragRotationModel(float delta)
    {
        if (!canDrag)
            return;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -rotSpeed * GameTime.RealDelta * delta * Angles.ToRadians);
        foreach (var target in targetGo)
            target.Transform.Rotation = Quaternion.Concatenate(target.Transform.Rotation, turn);
    }

    public void EndDragModel() => canDrag = false;

    public void OnBeginDrag(PointerEvent e)
    {
        canDrag = !lockDrag;
        if (!canDrag)
            e.PassOn();
    }

    public void OnDrag(PointerEvent e) => DragRotationModel(e.Delta.X);

    public void OnEndDrag(PointerEvent e) => EndDragModel();
}
