namespace Com.Config;

/// <summary>What all small configurations can do, for callers that don't know their records.</summary>
public interface ILocalConfig
{
    /// <summary>Reads the file of the configuration.</summary>
    void Load();

    /// <summary>Called once, when all is read.</summary>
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
