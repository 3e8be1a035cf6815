namespace Com.Res;

/// <summary>Keeps the objects of the game. They stay longer than usual, because they are often needed again.</summary>
public sealed class EngineObjectManager : EngineObjectCreator
{
    public EngineObjectManager() => SetDelayTime(resourceID: 30, delayTime: 50);

    public static EngineObjectManager Instance => Singletons.Get<EngineObjectManager>();
}
