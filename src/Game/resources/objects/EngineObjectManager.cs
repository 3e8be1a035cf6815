namespace Com.Res;

/// <summary>Keeps the objects of all resources that the game uses.</summary>
public sealed class EngineObjectManager : EngineObjectCreator
{
    public EngineObjectManager() => SetDelayTime(min: 30, max: 50);

    public static EngineObjectManager Instance => Singletons.Get<EngineObjectManager>();
}
