namespace Game.Battle;

/// <summary>Keeps the objects that play sounds, also between battles.</summary>
[ForScripts]
public sealed class HoldPoolManager
{
    private readonly IdleObjects<string> idleObjects = new();

    /// <param name="isStereo">Whether the sound comes from a place in the room.</param>
    public SceneObject Get(string path, bool isStereo, Action<SceneObject>? onMade) =>
        Get(path, isStereo ? GameNode.SoundNode : GameNode.SoundUINode, onMade);

    /// <summary>Hands out an idle object, or makes one. Only a new object is given to <paramref name="onMade"/>.</summary>
    public SceneObject Get(string path, Transform parent, Action<SceneObject>? onMade)
    {
        if (idleObjects.TryTake(path, out var idleObject))
        {
            idleObject.SetActive(true);
            return idleObject;
        }

        var instance = BattleTemplates.Make(path);
        instance.Transform.SetParent(parent, keepWorldPlace: false);
        onMade?.Invoke(instance);
        return instance;
    }

    public void Cache(SceneObject? source) => Cache(source, GameNode.SoundNode);

    public void Cache(SceneObject? source, Transform parent)
    {
        if (source.Exists())
            idleObjects.Put(source.Name, source, parent, int.MaxValue);
    }

    public void Release() => idleObjects.Clear();
}
