using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>Lets the player turn a hero or a pet with the finger. The page around it does not move meanwhile.</summary>
public sealed class UIModelContrl : Component, IBeginDrag, IDrag, IEndDrag
{
    private bool lockDrag, canDrag;

    /// <summary>The objects that turn: the first child, unless others are set.</summary>
    public IReadOnlyList<SceneObject> targetGo
    {
        get => field ??= Transform.ChildCount > 0 ? [Transform.GetChild(0).SceneObject] : [];
        set;
    }

    /// <summary>Degrees a second, for each unit that the finger moves in a frame.</summary>
    public float rotSpeed { get; set; } = 45;

    public void SetLockDrag(bool value) => lockDrag = value;

    public void OnResetRotation()
    {
        foreach (var target in targetGo)
            target.Transform.EulerAngles = new(0, 180, 0);
    }

    /// <summary>Begins to turn, unless turning is locked or the finger is outside.</summary>
    [ForScripts]
    public void StartDragModel(Vector2 position) => canDrag = !lockDrag && Transform is RectTransform rect && rect.Contains(position);

    public void DragRotationModel(float delta)
    {
        if (!canDrag)
            return;
        var rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -rotSpeed * GameTime.RealDelta * delta * Angles.ToRadians);
        foreach (var target in targetGo)
            target.Transform.Rotation = Quaternion.Concatenate(target.Transform.Rotation, rotation);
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
