namespace Game.Battle;

/// <summary>The pool of things that stand and lie in rooms.</summary>
public sealed class GoodsCacheManager
{
    private readonly IdleObjects<string> idleModels = new();

    /// <summary>Hands out an object, which the caller places.</summary>
    public void Get(string path, Action<SceneObject>? callback)
    {
        if (idleModels.TryTake(path, out var idleGoods))
        {
            idleGoods.SetActive(true);
            idleGoods.Transform.Position = BattleTemplates.HiddenPosition;
        }

        callback?.Invoke(idleGoods ?? BattleTemplates.Make(path));
    }

    public void Cache(SceneObject? model, int maxCount)
    {
        if (model.Exists())
            idleModels.Put(model.Name, model, GameNode.m_PoolParent, maxCount);
    }

    public void Release() => idleModels.Clear();
}
