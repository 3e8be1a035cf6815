namespace Game.Battle;

/// <summary>A part of a room that only chooses its look.</summary>
public abstract class MapGoodBase : PauseObject;

/// <summary>A decoration of a kind, in one of its two looks, with its shadow.</summary>
public sealed class MapGood1001 : MapGoodBase
{
    public int elementid { get; private set; } = 1;

    public override void OnAwake()
    {
        if (Args is [var kind, ..])
            elementid = int.TryParse(kind, out var id) ? id : 0;
        var map = GameLogic.Release.MapCreatorCtrl;
        if (SceneObject.Find("child/good") is { } good)
            map.GetRandomElement(elementid, good);
        if (SceneObject.Find("child/shadow") is { } shadow)
            map.GetElementShadow(elementid, shadow);
    }
}

/// <summary>Spikes in the style of the map.</summary>
public sealed class MapGood1004 : MapGoodBase
{
    public override void OnAwake()
    {
        if (SceneObject.Find("child/spike/spikes/sprite") is { } spikes)
            MapPictures.Show(spikes, "element1201");
    }
}
