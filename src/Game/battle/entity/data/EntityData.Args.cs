namespace Game.Battle;

/// <summary>What other skills, bullets and monsters want to know of a fighter, by class and key.</summary>
public sealed partial class EntityData
{
    private readonly ArgStore sharedArgs = new();

    /// <inheritdoc cref="ArgStore.SetArgs"/>
    public void SetArgs<T>(string className, string key, T o, bool over) => sharedArgs.SetArgs(className, key, o, over);

    /// <inheritdoc cref="ArgStore.GetArgs"/>
    public T? GetArgs<T>(string className, string key) => sharedArgs.GetArgs<T>(className, key);

    public void DelArgs(string className, string key) => sharedArgs.DelArgs(className, key);
}
