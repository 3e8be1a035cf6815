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
public abstract class CLocalConfig<T> : ILocalConfig where T : CLocalConfig<T>, new()
{
    public static T Instance
    {
        get
        {
            if (Singletons.Find<T>() is { } there)
                return there;
            var made = GameTable.CreateConfig<T>();
            Singletons.Set(made);
            made.Init();
            return made;
        }
    }

    /// <summary>Forgets what was read; who asks next reads it anew.</summary>
    public static void Destrory() => Singletons.Drop<T>();

    public abstract void Load();

    public object? GetInstanceData(int id) => GetDataObject(id);

    /// <inheritdoc cref="GetInstanceData"/>
    public virtual object? GetDataObject(int id) => null;

    /// <summary>Called once, when all is read.</summary>
    public virtual void Init()
    {
    }
}
