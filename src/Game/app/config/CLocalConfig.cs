namespace Com.Config;

/// <summary>Base of small configurations that are read from a file when somebody first asks for them.</summary>
public abstract class CLocalConfig<T> where T : CLocalConfig<T>, new()
{
    public static T Instance
    {
        get
        {
            if (Singletons.Find<T>() is { } there)
                return there;
            var made = Singletons.Get<T>();
            made.Load();
            made.Init();
            return made;
        }
    }

    /// <summary>Forgets what was read; who asks next reads it anew.</summary>
    public static void Destrory() => Singletons.Drop<T>();

    public abstract void Load();

    /// <summary>The record of a number; null when there is none.</summary>
    public virtual object? GetDataObject(int id) => null;

    /// <summary>Called once, when all is read.</summary>
    protected virtual void Init()
    {
    }
}
