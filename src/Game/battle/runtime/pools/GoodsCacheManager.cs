namespace Game.Battle;

/// <summary>The pool of things that stand and lie in rooms.</summary>
public sealed class GoodsCacheManager
{
    private readonly IdleObjects<string> idle = new();

    /// <summary>Hands out an object, which the caller places.</summary>
    public void Get(string path, Action<SceneObject>? callback)
    {
        if (idle.TryTake(path, out var idleObject))
        {
            idleObject.SetActive(true);
            idleObject.Transform.Position = BattleTemplates.OutOfSight;
        }

        callback?.Invoke(idleObject ?? BattleTemplates.Make(path));
    }

    public void Cache(SceneObject? model, int maxCount)
    {
        if (model.Exists())
            idle.Put(model.Name, model, GameNode.m_PoolParent, maxCount);
    }

    public void Release() => idle.Clear();
}
