namespace Game.Battle;

// Rings around the fighter, which make it stronger by how many enemies stand in them

/// <summary>Makes the fighter stronger while some enemies stand in the ring.</summary>
public sealed class SkillAlone1008300() : CrowdArea<CheckTargetArea>(defaultCount: 2, glowEffect: 1000945)
{
    protected override (float Size, float Attack, int Count) RingSettings =>
        (GetFloat("size", 5) / 2, RolledNumbers(GetInt("hitratio", 1)).first, GetCount(DefaultCount));
}

/// <summary>Makes the fighter stronger while no enemy stands in the ring.</summary>
public sealed class SkillAlone1008500() : CrowdArea<CheckTargetArea>(defaultCount: 0, glowEffect: 1000944)
{
    protected override (float Size, float Attack, int Count) RingSettings
    {
        get
        {
            var (size, attack, _) = RolledNumbers(GetFloat("size", 5), GetInt("hitratio", 1));
            return (size / 2, attack, GetCount(DefaultCount));
        }
    }
}

/// <summary>Makes the fighter stronger for each enemy in the ring.</summary>
public sealed class SkillAlone1008700() : CrowdArea<ChangeGoodArea>(defaultCount: 5, glowEffect: 1000944)
{
    /// <summary>The item has rolled how much each enemy gives, and how much all of them give at most.</summary>
    protected override (float Size, float Attack, int Count) RingSettings
    {
        get
        {
            var (attackPerEnemy, maxAttack, _) = RolledNumbers(4, 20);
            return (GetFloat("size", 5), attackPerEnemy, attackPerEnemy > 0 ? (int)(maxAttack / attackPerEnemy) : 0);
        }
    }
}

/// <summary>Keeps a ring around the fighter, and counts the enemies in it.</summary>
/// <param name="defaultCount">How many enemies are enough, unless the skill says it; 0 to be stronger while there is none.</param>
/// <param name="glowEffect">The effect that shows while the fighter is stronger.</param>
public abstract class CrowdArea<T>(int defaultCount, int glowEffect) : SkillAloneBase where T : CountingArea
{
    private const int RingEffect = 1000946, FlashEffect = 3000019;

    protected int DefaultCount => defaultCount;

    protected abstract (float Size, float Attack, int Count) RingSettings { get; }

    protected override void OnInstall() => m_Entity.PlayEffect(GetInt("effectid", RingEffect), useMap: false, onLoaded: ring =>
    {
        effect = ring;
        if (ring?.GetComponentInChildren<T>(alsoInactive: true) is not { } area)
            return;
        var (size, attack, count) = RingSettings;
        area.Init(m_Entity, mSkillLevel, mSkillType, GetHiratio(1), size,
            $"Attack% + {ValueHelper.ConvertToString(attack)}", count, float.PositiveInfinity,
            GetInt("atteffectid", FlashEffect), GetInt("hiteffectid", glowEffect));
    });
}
