namespace Game.Battle;

public abstract partial class AttributeCtrlBase
{
    /// <summary>What one effect keeps for itself, by class and key. <see cref="EntityData"/> has what others may see.</summary>
    private ArgStore? mArgs;

    /// <inheritdoc cref="ArgStore.SetArgs"/>
    public void SetArgs<T>(string className, string key, T o, bool over) => (mArgs ??= new()).SetArgs(className, key, o, over);

    /// <inheritdoc cref="ArgStore.GetArgs"/>
    public T? GetArgs<T>(string className, string key) => mArgs is null ? default : mArgs.GetArgs<T>(className, key);

    public void DelArgs(string className, string key) => mArgs?.DelArgs(className, key);

    public void ClearArgs() => mArgs?.ClearArgs();
}
