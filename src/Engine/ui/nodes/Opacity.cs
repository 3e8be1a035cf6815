namespace Engine.Ui;

/// <summary>How much is seen of a node, by all groups that hold it.</summary>
/// <param name="GroupAlpha">How much the groups leave of everything.</param>
/// <param name="ButtonAlpha">How much they leave of buttons alone.</param>
internal readonly record struct Opacity(float GroupAlpha, float ButtonAlpha, bool IsInButton)
{
    public static readonly Opacity Full = new(GroupAlpha: 1, ButtonAlpha: 1, IsInButton: false);

    public float Alpha => IsInButton ? GroupAlpha * ButtonAlpha : GroupAlpha;

    public static Opacity Of(SceneObject node)
    {
        var opacity = node.Transform.Parent is { } parent ? Of(parent.SceneObject) : Full;
        if (node.GetComponent<CanvasGroup>() is { IsRunning: true } group)
            opacity = opacity.In(group);
        return opacity.On(node);
    }

    /// <summary>What a group leaves. Groups in each other that wait for the same don't make a button paler than one.</summary>
    public Opacity In(CanvasGroup group) =>
        this with { GroupAlpha = GroupAlpha * group.Alpha, ButtonAlpha = MathF.Min(ButtonAlpha, group.ButtonAlpha) };

    /// <summary>What is seen of a node in the groups, which may be a button.</summary>
    public Opacity On(SceneObject node) => ButtonAlpha < 1 && !IsInButton && IsButton(node) ? this with { IsInButton = true } : this;

    private static bool IsButton(SceneObject node)
    {
        if (node.GetComponent<Control>() is { IsButton: true })
            return true;
        for (var i = 0; i < node.Transform.ChildCount; i++)
            if (node.Transform.GetChild(i).SceneObject.GetComponent<Control>() is { IsButton: true } button && button.Look == node)
                return true;
        return false;
    }
}
