namespace Game.Battle;

/// <summary>Makes single things that monsters and pickups carry with them.</summary>
public sealed class BattleResourceCreator : CInstance<BattleResourceCreator>
{
    public void get_gameobject(string path, Action<SceneObject?> onLoaded) => Singletons.Get<Templates>().Load(path, onLoaded);

    /// <summary>The ground under a monster that is rooted to it. Its body keeps it for the next who wears it.</summary>
    public void Get3097Base(SceneObject parent, Action<SceneObject> onLoaded)
    {
        if (parent.Find("3097_base") is { } ground)
            onLoaded(ground);
        else
            Get("Effect/Monster/3097_base", parent, onLoaded);
    }

    public void GetFoodEquipEffect_Equip(SceneObject parent, Action<SceneObject> onLoaded) =>
        Get("Game/Food/effect_equip", parent, onLoaded);

    /// <summary>The component that moves the ground, which is put down to height 0.</summary>
    public Entity3097BaseCtrl? GetEntity3097BaseCtrl(SceneObject go)
    {
        var ctrl = go.GetComponent<Entity3097BaseCtrl>();
        if (ctrl is not null)
            ctrl.Transform.Position = ctrl.Transform.Position with { Y = 0 };
        return ctrl;
    }

    private void Get(string path, SceneObject parent, Action<SceneObject> onLoaded) => get_gameobject(path, made =>
    {
        if (!made.Exists())
            return;
        if (!parent.Exists())
        {
            made.Destroy();
            return;
        }

        GameTools.SetParentNormal(made, parent);
        onLoaded(made);
    });
}
