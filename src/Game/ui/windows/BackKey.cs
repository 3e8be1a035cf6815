namespace Game.Ui;

/// <summary>What the back key does: the newest of these steps, which is to close what opened last.</summary>
public sealed class BackKey
{
    private readonly List<Action> steps = [];

    public static BackKey Instance => Singletons.Get<BackKey>();

    public IReadOnlyList<Action> Steps => steps;

    /// <summary>A step that is there already keeps its place.</summary>
    public void Add(Action? action)
    {
        if (action is not null && !steps.Contains(action))
            steps.Insert(0, action);
    }

    public void Remove(Action? action)
    {
        if (action is not null)
            steps.Remove(action);
    }

    public void RemoveAt(int index)
    {
        if (index >= 0 && index < steps.Count)
            steps.RemoveAt(index);
    }

    /// <summary>Takes the newest step. False when there is none.</summary>
    public bool Press()
    {
        if (steps is not [var newest, ..])
            return false;
        newest();
        steps.Remove(newest);
        return true;
    }
}
