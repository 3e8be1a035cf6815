using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>Lets the player turn a hero or a pet with the finger. While it turns, the page around it stays.</summary>
public sealed class UIModelContrl : Component, IBeginDrag, IDrag, IEndDrag
{
    private bool LockDrag;

    /// <summary>What turns; the first child unless set.</summary>
    public IReadOnlyList<SceneObject> targetGo { get => field ??= Transform.ChildCount > 0 ? [Transform.GetChild(0).SceneObject] : []; set; }

    /// <summary>Degrees a second for each unit of the finger's way in a frame.</summary>
    public float rotSpeed { get; set; } = 45;

    public void SetLockDrag(bool value) => LockDrag = value;

    public void OnResetRotation()
    {
        foreach (var target in targetGo)
            target.Transform.EulerAngles = new(0, 180, 0);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (LockDrag)
            e.PassOn();
    }

    public void OnDrag(PointerEvent e)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -rotSpeed * GameTime.RealDelta * e.Delta.X * Angles.ToRadians);
        foreach (var target in targetGo)
            target.Transform.Rotation = Quaternion.Concatenate(target.Transform.Rotation, turn);
    }

    public void OnEndDrag(PointerEvent e)
    {
    }
}
