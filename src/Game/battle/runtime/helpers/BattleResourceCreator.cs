namespace Game.Battle;

/// <summary>Makes objects that belong to single monsters and pickups.</summary>
public sealed class BattleResourceCreator : CInstance<BattleResourceCreator>
{
    public void get_gameobject(string path, Action<SceneObject?> onLoaded) => Singletons.Get<Templates>().Load(path, onLoaded);

    /// <summary>
    /// The piece of ground under a monster that cannot move. It stays on the monster's body, also for the next monster with that
    /// body.
    /// </summary>
    public void Get3097Base(SceneObject parent, Action<SceneObject> onLoaded)
    {
        if (parent.Find("3097_base") is { } ground)
            onLoaded(ground);
        else
            LoadInto("Effect/Monster/3097_base", parent, onLoaded);
    }

    public void GetFoodEquipEffect_Equip(SceneObject parent, Action<SceneObject> onLoaded) =>
        LoadInto("Game/Food/effect_equip", parent, onLoaded);

    /// <summary>Puts that piece of ground at height 0, and returns its component.</summary>
    public Entity3097BaseCtrl? GetEntity3097BaseCtrl(SceneObject sceneObject)
    {
        var ctrl = sceneObject.GetComponent<Entity3097BaseCtrl>();
        if (ctrl is not null)
            ctrl.Transform.Position = ctrl.Transform.Position with { Y = 0 };
        return ctrl;
    }

    private void LoadInto(string path, SceneObject parent, Action<SceneObject> onLoaded) => get_gameobject(path, instance =>
    {
        if (!instance.Exists())
            return;
        if (!parent.Exists())
        {
            instance.Destroy();
            return;
        }

        GameTools.SetParentNormal(instance, parent);
        onLoaded(instance);
    });
}
