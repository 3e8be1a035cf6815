namespace Game.Battle;

/// <summary>Objects that sounds come from, kept between battles.</summary>
[ForScripts]
public sealed class HoldPoolManager
{
    private readonly IdleObjects<string> idle = new();

    /// <param name="stereo">Set for sounds that come from a place in the room.</param>
    public SceneObject Get(string path, bool stereo, Action<SceneObject>? callback) =>
        Get(path, stereo ? GameNode.SoundNode : GameNode.SoundUINode, callback);

    /// <summary>One that waits is handed out as it is; only a new one is told to the callback.</summary>
    public SceneObject Get(string path, Transform parent, Action<SceneObject>? callback)
    {
        if (idle.TryTake(path, out var kept))
        {
            kept.SetActive(true);
            return kept;
        }

        var made = BattleTemplates.Make(path);
        made.Transform.SetParent(parent, keepWorldPlace: false);
        callback?.Invoke(made);
        return made;
    }

    public void Cache(SceneObject? o) => Cache(o, GameNode.SoundNode);

    public void Cache(SceneObject? o, Transform parent)
    {
        if (o.Exists())
            idle.Put(o.Name, o, parent, int.MaxValue);
    }

    public void Release() => idle.Clear();
}
