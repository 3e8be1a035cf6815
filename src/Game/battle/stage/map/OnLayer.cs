namespace Game.Battle;

/// <summary>Puts the object of a recipe on a layer of the battle: "+OnLayer Name=Stone".</summary>
public sealed class OnLayer : Component
{
    public string Name { get; set; } = "";

    protected override void Awake()
    {
        var layer = LayerManager.NameToLayer(Name);
        if (layer < 0)
            Debug.LogErrorOnce($"{SceneObject.Path}: there is no layer '{Name}'.");
        else
            SceneObject.Layer = layer;
    }
}
