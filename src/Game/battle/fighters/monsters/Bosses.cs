namespace Game.Battle;

// The name ends on the character's id. Whether a fighter counts as a boss is said by its row.

/// <summary>Shows itself when the hero meets it, and begins to fight only then.</summary>
public class EntityBossBase : EntityMonsterBase
{
    private const string Entrance = "Spawn";

    public override float EntranceSeconds => bCall || bDivide || m_Body?.ani is not { } clips ? 0 : clips.Length(Entrance);

    public override void StartInit()
    {
        base.StartInit();
        var entrance = EntranceSeconds;
        if (entrance <= 0)
            return;
        mAniCtrlBase?.Animation_Play(Entrance);
        After(entrance, () =>
        {
            if (mAniCtrlBase?.IsCurrentState(AnimationCtrlBase.Idle) == true)
                mAniCtrlBase.Reborn();
        });
    }
}

public class EntityBoss5004() : SplittingBoss((3008, 2))
{
    public override void OnInit()
    {
        base.OnInit();
        LookAside();
        InitDivideID();
    }
}

public class EntityBoss5014() : SplittingBoss((3058, 2), (3059, 4), (3060, 8))
{
    public override void OnInit()
    {
        base.OnInit();
        LookAside();
    }
}

public class EntityBoss5018() : SplittingBoss((3061, 2), (3062, 6));

public class EntityBoss5027() : SplittingBoss((3073, 6), (3074, 12))
{
    private const int Effect = 3100021;

    public override void OnInit()
    {
        base.OnInit();
        InitDivideID();
        PlayEffect(Effect, true, null, true, null);
    }
}

/// <summary>A boss that falls into pieces, again and again. Its bar at the top shows the health of all of them.</summary>
/// <param name="pieces">Characters that it turns into, and how many of each.</param>
public abstract class SplittingBoss([IdOf("Character_Char")] params (int Character, int Count)[] pieces) : EntityBossBase
{
    public override long GetBossHP()
    {
        var total = m_EntityData.MaxHP;
        foreach (var (character, count) in pieces)
            total += count * GameLogic.GetMaxHP(character);
        return total;
    }

    /// <summary>Turns to one of the four corners of the room.</summary>
    protected void LookAside() => m_AttackCtrl!.SetRotate(45 + 90 * GameLogic.Random(0, 4));
}

public class EntityBoss5008 : EntityBossBase
{
    private const int Weapon = 5016;

    public override void StartInit()
    {
        base.StartInit();
        InitWeapon(Weapon);
    }
}

/// <summary>Hits do not stop it.</summary>
public class EntityBoss5021 : EntityBossBase
{
    public override void StartInit()
    {
        base.StartInit();
        m_AniCtrl?.ClearString(AnimationCtrlBase.Hitted);
    }

    public override bool GetCanPositionBy() => mAniCtrlBase?.GetPlayHittedCallback() != true;
}

/// <summary>So large that its body stands behind its place.</summary>
public class EntityBoss5023 : EntityBossBase
{
    public override void OnInit()
    {
        base.OnInit();
        m_Body?.SetLocalPosition(0, -5);
    }
}
