namespace Game.Save;

/// <summary>
/// Numbers that skills, events and rooms keep for themselves, each by a name of its own. They live as long as the run, also when it is
/// taken up again. Without a run nothing is kept.
/// </summary>
public sealed class RunNotes(LocalSave save)
{
    /// <summary>0 for what was not written yet.</summary>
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

    public int Get(string name, int otherwise) => save.BattleIn?.CommonBattleValue.GetValueOrDefault(name, otherwise) ?? otherwise;

    public void Forget(string name)
    {
        if (save.BattleIn is { } run && run.CommonBattleValue.Remove(name))
            run.Refresh();
    }
}
