namespace Game.Save;

/// <summary>
/// Numbers that skills, events and rooms keep under names of their own. They last as long as the run, also when it is interrupted and
/// taken up again. Without a run nothing is kept.
/// </summary>
public sealed class RunNotes(LocalSave save)
{
    /// <summary>The number under a name; 0 when none was written yet.</summary>
    public int this[string name]
    {
        get => Get(name, 0);
        set
        {
            if (save.BattleIn is not { } run)
                return;
            run.CommonBattleValue[name] = value;
            run.Refresh();
        }
    }

    public int Get(string name, int defaultValue) => save.BattleIn?.CommonBattleValue.GetValueOrDefault(name, defaultValue) ?? defaultValue;

    /// <summary>Writes a number that changes all the time in a fight, so that its file can wait for a change that matters more.</summary>
    public void Count(string name, int value)
    {
        if (save.BattleIn is not { } run)
            return;
        run.CommonBattleValue[name] = value;
        run.RefreshLate();
    }

    public void Forget(string name)
    {
        if (save.BattleIn is { } run && run.CommonBattleValue.Remove(name))
            run.Refresh();
    }
}
