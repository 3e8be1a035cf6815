using System.Numerics;

namespace Game.Battle;

/// <summary>Lets a node swing for a short time after a hit: it gets flatter and wider, or moves to the side.</summary>
internal sealed class Jolt
{
    /// <summary>How a node swings.</summary>
    /// <param name="Squash">By which part of its size the node gets flatter and wider at most; 0 for not at all.</param>
    /// <param name="Shift">How far the node moves to the side at most; 0 for not at all.</param>
    internal readonly record struct Form(float Squash = 0, float Shift = 0, float Seconds = 0, int Swings = 0);

    private Transform? node;
    private Form form;
    private Vector3 restScale;
    private Vector3 restPosition;
    private float time;
    private bool isSwinging;

    /// <summary>Takes over a node, which must be at rest. The node before goes back to its own rest position.</summary>
    public void Bind(Transform? node, Form form)
    {
        if (isSwinging)
            ApplySwing(0);
        this.node = node;
        this.form = form;
        isSwinging = false;
        if (node is not null)
        {
            restScale = node.LocalScale;
            restPosition = node.LocalPosition;
        }
    }

    /// <summary>Begins the swing, or begins it anew.</summary>
    public void Start()
    {
        if (form.Seconds > 0)
        {
            time = 0;
            isSwinging = true;
        }
    }

    public void Step(float delta)
    {
        if (!isSwinging)
            return;
        time += delta;
        var progress = time / form.Seconds;
        isSwinging = progress < 1;
        ApplySwing(isSwinging ? (1 - progress) * MathF.Cos(progress * form.Swings * MathF.Tau) : 0);
    }

    /// <param name="swing">From -1 to 1; 0 puts the node at rest.</param>
    private void ApplySwing(float swing)
    {
        if (!node.Exists())
            return;
        var squash = form.Squash * swing;
        if (form.Squash > 0)
            node.LocalScale = restScale * new Vector3(1 + squash, 1 - squash, 1 + squash);
        if (form.Shift > 0)
            node.LocalPosition = restPosition + new Vector3(form.Shift * swing, 0, 0);
    }
}
