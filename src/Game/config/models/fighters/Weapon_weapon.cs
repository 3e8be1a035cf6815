using static Game.Battle.LayerManager;

namespace TableTool;

/// <summary>A weapon, the bullet it fires, and how both look and sound.</summary>
[TableRow]
public sealed partial class Weapon_weapon
{
    public int WeaponID = -1;
    [IdOf("Bullet")] public int BulletID = -1;
    public int SpecialAttribute = -1;
    public string? ModelID;
    public float ModelScale;
    [AttributeTexts] public string[]? Attributes;
    public int DamageType = -1;
    [IdOf("Buff_alone")] public int DebuffID = -1; // the buff that its target gets
    public int LookCamera = -1;
    public int Attack = -1;
    public int AttackOffset = -1; // per cent of Attack that a boss deals
    public float Distance;
    public float Speed;
    public float AttackSpeed;
    public float RandomAngle;
    public int WeaponNode = -1, CreateNode = -1; // body nodes of the weapon and of new bullets
    public float RotateSpeed;
    public float WarningTime;
    public string? WarningString, AttackPrevString, AttackEndString, IdleString, RunString, ReloadString, ReloadString2; // clips
    public int Ballistic = -1;
    public float BackRatio;
    public string? CreatePath;
    [IdOf("Sound_sound")] public int CreateSoundID = -1, DeadSoundID = -1, HitWallSoundID = -1;
    [IdOf("Fx_fx")] public int AttackPrevEffectID = -1, AttackEndEffectID = -1, HittedEffectID = -1;
    public int AliveTime = -1; // milliseconds
    public int DeadDelay = -1;
    [IdOf("Fx_fx")] public int DeadEffectID = -1;
    public int DeadNode = -1;
    public string[]? Args;
    public bool bCache;
    public bool bThroughWall;
    public bool bThroughEntity;
    public bool bThroughInsideWall;
    public bool bMoreHit; // may hit the same target again
    public bool bDeadDestroy; // ends with its shooter
    public int ConsumeBulletNum = -1;

    /// <summary>The effect where its bullets begin.</summary>
    public string? FlashPath => string.IsNullOrEmpty(CreatePath) ? null : field ??= "Game/BulletCreate/BulletCreate_" + CreatePath;

    /// <summary>Which walls stop its bullets.</summary>
    public BulletLayer Layer
    {
        get
        {
            if (bThroughWall)
                return BulletLayer.eNone;
            return bThroughInsideWall ? BulletLayer.eOnlyOut : BulletLayer.eAll;
        }
    }

    /// <summary>The layers of all bodies that its bullets meet: walls, fighters and shields.</summary>
    public int GetLayer() => GetBullet(Layer);

    public int GetBossAttack() => AttackOffset < 1 ? Attack : Attack * AttackOffset / 100;

    /// <summary>A record that one bullet may change. It warns of nothing, and its attack is the same for bosses.</summary>
    public override Weapon_weapon Copy()
    {
        var copy = (Weapon_weapon)MemberwiseClone();
        copy.DamageType = copy.AttackOffset = copy.AttackPrevEffectID = copy.AttackEndEffectID = 0;
        copy.WarningTime = 0;
        copy.WarningString = null;
        copy.bDeadDestroy = false;
        return copy;
    }
}

public sealed class Weapon_weaponModel(LocalModelManager tables) : LocalModel<Weapon_weapon, int>(tables);
