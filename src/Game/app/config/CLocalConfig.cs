namespace Com.Config;

/// <summary>A small configuration, whatever it is about.</summary>
public interface ILocalConfig
{
    void Load();

    void Init();

    /// <summary>The record of a number; null when there is none.</summary>
    object? GetInstanceData(int id);
}

/// <summary>Base of small configurations that are read from a file when somebody first asks for them.</summary>
public abstract partial class CLocalConfig<T> : ILocalConfig where T : CLocalConfig<T>, new()
{
    public abstract void Load();

    public object? GetInstanceData(int id) => GetDataObject(id);

    /// <inheritdoc cref="GetInstanceData"/>
    public virtual object? GetDataObject(int id) => null;
}
