namespace Com.Res;

/// <summary>Keeps the objects of the game. They stay longer than usual, because they are often needed again.</summary>
public sealed class EngineObjectManager : EngineObjectCreator
{
    public EngineObjectManager() => SetDelayTime(min: 30, max: 50);

    public static EngineObjectManager Instance => Singletons.Get<EngineObjectManager>();
}
