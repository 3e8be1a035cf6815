namespace Game.Battle;

/// <summary>Values that skills, bullets and monsters leave at a fighter for each other, by class and key.</summary>
public sealed partial class EntityData
{
    private readonly ArgStore sharedArgs = new();

    /// <inheritdoc cref="ArgStore.SetArgs"/>
    public void SetArgs<T>(string className, string key, T value, bool replace) => sharedArgs.SetArgs(className, key, value, replace);

    /// <inheritdoc cref="ArgStore.GetArgs"/>
    public T? GetArgs<T>(string className, string key) => sharedArgs.GetArgs<T>(className, key);

    public void DelArgs(string className, string key) => sharedArgs.DelArgs(className, key);
}
