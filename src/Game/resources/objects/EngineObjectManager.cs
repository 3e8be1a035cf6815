namespace Com.Res;

/// <summary>Keeps the objects of all resources that the game uses.</summary>
public sealed class EngineObjectManager : EngineObjectCreator
{
    public EngineObjectManager() => SetDelayTime(resourceID: 30, delayTime: 50);

    public static EngineObjectManager Instance => Singletons.Get<EngineObjectManager>();
}
