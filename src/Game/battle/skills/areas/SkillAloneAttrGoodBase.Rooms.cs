using Engine.Models;

namespace Game.Battle;

/// <summary>The areas that the battle keeps. When the hero leaves the room, they end or follow him.</summary>
public partial class SkillAloneAttrGoodBase
{
    private const float HiddenSeconds = 0.2f;

    /// <summary>How long the ground of the enemies is still seen when nothing hurts the hero any more.</summary>
    private const float LastSeconds = 0.2f;

    private static List<EffectClass> ActiveEffects => Singletons.Get<SkillAreas>().mList;

    /// <summary>An object with its areas.</summary>
    /// <param name="bGotoRoomDeInit">Whether the object is removed when the hero leaves the room.</param>
    public sealed record EffectClass(SceneObject Root, bool bGotoRoomDeInit, SkillAloneAttrGoodBase[] list);

    /// <summary>Starts the areas of an object and remembers them; null when the object was known already.</summary>
    public static SkillAloneAttrGoodBase[]? Add(EntityBase? entity, SceneObject? root,
        bool gotoRoomDeInit, int skillLevel, int skillType, params object[] args)
    {
        if (!root.Exists())
            return null;
        var entry = ActiveEffects.Find(effect => effect.Root == root);
        if (entry is null)
        {
            var areas = new List<SkillAloneAttrGoodBase>();
            root.GetComponentsInChildren(areas, alsoInactive: true);
            ActiveEffects.Add(new(root, gotoRoomDeInit, [.. areas]));
        }

        var areasOfObject = (entry ?? ActiveEffects[^1]).list;
        foreach (var area in areasOfObject)
            area.Init(entity, skillLevel, skillType, args);
        return entry is null ? areasOfObject : null;
    }

    /// <summary>Ends the areas of an object; false when it is not known. The caller gives the object back to its pool.</summary>
    public static bool Remove(SceneObject? root)
    {
        var index = ActiveEffects.FindIndex(effect => effect.Root == root);
        if (root is null || index < 0)
            return false;
        var entry = ActiveEffects[index];
        ActiveEffects.RemoveAt(index);
        foreach (var area in entry.list)
            area.DeInit();
        return true;
    }

    /// <summary>Lets what enemies have left on the ground go: the fight is over, and it would still look as if it hurt.</summary>
    public static void EndThoseOfEnemies()
    {
        foreach (var figure in Singletons.Get<Stage>().Figures)
            if (figure.SceneObject.GetComponentInChildren<SkillAloneAttrGoodBase>() is { m_Entity: { } maker } area
                && !GameLogic.IsSameTeam(maker, GameLogic.Self))
                area.EndSoon();
    }

    public static void OnGotoNextRoom(RoomGenerateBase.Room room)
    {
        foreach (var entry in ActiveEffects.ToArray())
            if (entry.bGotoRoomDeInit)
            {
                Remove(entry.Root);
                GameLogic.EffectCache(entry.Root);
            }
            else
            {
                foreach (var area in entry.list)
                    area.OntoNextRoom(room);
            }
    }

    public static void InitData() => ActiveEffects.Clear();

    public static void DeInitData()
    {
        foreach (var entry in ActiveEffects)
            GameLogic.EffectCache(entry.Root);
        ActiveEffects.Clear();
    }

    /// <summary>Ends the area now if it would end by itself. Otherwise its maker ends it.</summary>
    private void EndSoon()
    {
        if (SceneObject.GetComponentInParent<AutoDespawn>() is { } despawn && despawn.GetTime() > LastSeconds)
            despawn.SetSecondsLeft(LastSeconds);
        if (SceneObject.GetComponent<AutoDestroy>() is { Enabled: true } destroy && destroy.GetLeftTime() > LastSeconds)
            destroy.SetDestroyTime(LastSeconds);
    }

    /// <summary>Hides the area for a moment, while the hero comes into the next room.</summary>
    public void OntoNextRoom(RoomGenerateBase.Room room)
    {
        KillSequence();
        SceneObject.SetActive(false);
        hidingTimer = Tweens.After(HiddenSeconds, () =>
        {
            if (this.Exists())
                SceneObject.SetActive(true);
        });
        foreach (var figure in figures)
            if (figure.Exists())
                figure.Restart();
    }
}

/// <summary>The areas of a battle in the order in which they came.</summary>
public sealed class SkillAreas
{
    public List<SkillAloneAttrGoodBase.EffectClass> mList { get; } = [];
}
