namespace Game.Ui;

/// <summary>What the back key does: the newest step of the window in front, which is to close it.</summary>
public sealed class BackKey
{
    private readonly List<Step> steps = [];

    public static BackKey Instance => Singletons.Get<BackKey>();

    [ForScripts]
    public IReadOnlyList<Action> Steps => steps.ConvertAll(static step => step.Do);

    /// <summary>A step that is there already keeps its place.</summary>
    /// <param name="order">Where its window is drawn. Without one the step belongs to what is in front, and is taken only once.</param>
    public void Add(Action? action, int? order = null)
    {
        if (action is null || steps.Exists(step => step.Do == action))
            return;
        var index = order is null ? 0 : steps.TakeWhile(step => step.Order > order).Count();
        var front = steps.Count > 0 ? steps[0].Order : 0;
        steps.Insert(index, new(action, order ?? front, IsOnce: order is null));
    }

    public void Remove(Action? action) => RemoveAt(steps.FindIndex(step => step.Do == action));

    public void RemoveAt(int index)
    {
        if (index >= 0 && index < steps.Count)
            steps.RemoveAt(index);
    }

    /// <summary>Takes the newest step; that of a window stays until the window has closed. False when there is none.</summary>
    public bool Press()
    {
        if (steps is not [var newest, ..])
            return false;
        newest.Do();
        if (newest.IsOnce)
            Remove(newest.Do);
        return true;
    }

    private readonly record struct Step(Action Do, int Order, bool IsOnce);
}
