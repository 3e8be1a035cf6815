using System.Numerics;
using Game.Services;

namespace Game.Battle;

/// <summary>Areas that skills, bullets, buffs and monsters leave in the room.</summary>
public static partial class GameLogic
{
    /// <summary>The height up to which an area reaches those who stand on the ground.</summary>
    private const float MaxAreaHeight = 1;

    /// <summary>Shows an effect with its sound and starts the area in it. It ends by itself, at the latest with the room.</summary>
    /// <param name="position">Its place. Whoever places an area during a leap leaves it on the ground below.</param>
    /// <param name="owner">The fighter whose attack counts and whose side is not hurt.</param>
    /// <param name="args">Arguments for the kind of area. The first is usually the part of the owner's attack.</param>
    public static T? PlaceArea<T>([IdOf("Fx_fx")] int fxId, Vector3 position, EntityBase? owner,
        int skillLevel, int skillType, params object[] args) where T : SkillAloneAttrGoodBase
    {
        var isInAir = position.Y > MaxAreaHeight;
        if (PlayEffect(fxId, isInAir ? position with { Y = 0 } : position) is not { } effect)
            return null;
        if (effect.GetComponentInChildren<T>(alsoInactive: true) is not { } area)
        {
            SdkManager.CrashReport(typeof(T).Name, $"PlayEffect[{fxId}] has no such area.");
            return null;
        }

        area.Init(owner, skillLevel, skillType, args);
        return area;
    }

    /// <summary>Places the usual area: it hurts fighters that come into it, or gives them a buff while they stay.</summary>
    /// <param name="attackRatio">The part of the owner's attack. The buff gets this number too.</param>
    /// <param name="width">How wide the area is; 0 for the size of the effect.</param>
    /// <param name="seconds">How many seconds the area lasts; 0 for the usual time.</param>
    public static BulletTriggerCtrl? PlaceArea([IdOf("Fx_fx")] int fxId, Vector3 position, EntityBase? owner, float attackRatio,
        [IdOf("Buff_alone")] int buff = 0, float width = 0, float seconds = 0, int skillLevel = 1, int skillType = 0)
    {
        var area = PlaceArea<BulletTriggerCtrl>(fxId, position, owner, skillLevel, skillType, attackRatio, buff, width);
        if (seconds > 0)
            area?.SetDestroyTime(seconds);
        return area;
    }
}
