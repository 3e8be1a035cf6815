namespace Com.Config;

public abstract partial class CLocalConfig<T>
{
    public static T Instance
    {
        get
        {
            if (Singletons.Find<T>() is { } existing)
                return existing;
            var made = GameTable.CreateConfig<T>();
            Singletons.Set(made);
            made.Init();
            return made;
        }
    }

    /// <summary>Forgets what was read; who asks next reads it anew.</summary>
    public static void Destrory() => Singletons.Drop<T>();

    /// <summary>Called once, when all is read.</summary>
    public virtual void Init()
    {
    }
}
