using Engine.Ui;
using Game.Battle;

namespace Game.Ui;

/// <summary>The steps of the back key. A press runs the newest step of the front window, which usually closes it.</summary>
public sealed class BackKey
{
    private readonly List<Step> steps = [];

    public static BackKey Instance => Singletons.Get<BackKey>();

    [ForScripts]
    public IReadOnlyList<Action> Steps => steps.ConvertAll(static step => step.Run);

    /// <summary>Adds a step. Nothing changes if it was added before.</summary>
    /// <param name="order">
    /// The order in which its window is drawn. Without one the step belongs to the window in front, and is removed after it has run.
    /// </param>
    /// <param name="window">The window that it closes.</param>
    public void Add(Action? action, int? order = null, SceneObject? window = null)
    {
        if (action is null || steps.Exists(step => step.Run == action))
            return;
        var index = order is null ? 0 : steps.TakeWhile(step => step.Order > order).Count();
        var front = steps.Count > 0 ? steps[0].Order : 0;
        steps.Insert(index, new(action, order ?? front, IsOnce: order is null, window));
    }

    public void Remove(Action? action) => RemoveAt(steps.FindIndex(step => step.Run == action));

    public void RemoveAt(int index)
    {
        if (index >= 0 && index < steps.Count)
            steps.RemoveAt(index);
    }

    /// <summary>Runs the step of the front window, which removes the step when it closes. False when there is no step.</summary>
    public bool Press()
    {
        if (steps is not [var next, ..])
            return false;
        // Who wanted to pause the battle must not refuse an offer that has come up in the same moment.
        if (GameLogic.InGame && next.Window.Exists() && CanvasGroup.IgnoresPresses(next.Window))
            return true;
        next.Run();
        if (next.IsOnce)
            Remove(next.Run);
        return true;
    }

    private readonly record struct Step(Action Run, int Order, bool IsOnce, SceneObject? Window);
}
