namespace Game.Battle;

/// <summary>The pool of things that stand and lie in rooms.</summary>
public sealed class GoodsCacheManager
{
    private readonly IdleObjects<string> idleModels = new();

    /// <summary>Hands out an object, which the caller places.</summary>
    public void Get(string path, Action<SceneObject>? callback)
    {
        if (idleModels.TryTake(path, out var goods))
        {
            goods.SetActive(true);
            goods.Transform.Position = BattleTemplates.HiddenPosition;
        }
        else
        {
            goods = BattleTemplates.Make(path);
        }

        callback?.Invoke(goods);
    }

    public void Cache(SceneObject? model, int maxCount)
    {
        if (model.Exists())
            idleModels.Put(model.Name, model, GameNode.m_PoolParent, maxCount);
    }

    public void Release() => idleModels.Clear();
}
