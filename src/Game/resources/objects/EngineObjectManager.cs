namespace Com.Res;

/// <summary>The game's own keeper of objects. It is patient: what was loaded once is often wanted again.</summary>
public sealed class EngineObjectManager : EngineObjectCreator
{
    public EngineObjectManager() => SetDelayTime(30, 50);

    public static EngineObjectManager Instance => Singletons.Get<EngineObjectManager>();
}
