// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
// Monsters that differ from the others by more than their row, their AI and their weapon. The name ends on the character's id.
public class EntitySoldier3002() : ChangedMonster(effect: 3100020);
public class EntitySoldier3005() : ChangedMonster(weapon: ChangedMonster.OfRow);
public class EntitySoldier3082 : EntitySoldier3005;
public class EntitySoldier3016 : EntityMonsterBase;
public class EntitySoldier3019() : ChangedMonster(effect: 3100021, divides: true);
public class EntitySoldier3020() : ChangedMonster(divides: true);
public class EntitySoldier3032() : ChangedMonster(weapon: ChangedMonster.OfRow);
public class EntitySoldier3037 : EntityMonsterBase;
public class EntitySoldier3054() : ChangedMonster(weapon: 1043);
public class EntitySoldier3072 : EntityMonsterBase;
public class EntitySoldier3089 : EntityMonsterBase;
public class EntitySoldier3266() : ChangedMonster(effect: 3100021, divides: true);
/// <summary>Wears something from its first moment on: a weapon, an effect, the number that its pieces share.</summary>
public abstract class ChangedMonster(int weapon = 0, int effect = 0, bool divides = false) : EntityMonsterBase
{
    /// <summary>The weapon that the character's row names.</summary>
    public const int OfRow = -1;
    public override void StartInit() => throw new System.NotImplementedException();
}

public class EntitySoldier3041 : EntityMonsterBase
{
    public override void OnInit() => throw new System.NotImplementedException();
}

/// <summary>Strengthened, and armed.</summary>
public class EntitySoldier3113 : EntityMonsterStrenghBase
{
    public override void StartInit() => throw new System.NotImplementedException();
}

/// <summary>Carries a shield before it while it walks.</summary>
public class EntitySoldier3039 : EntityMonsterBase
{
    public override HittedData OnHittedData(HittedData data, bool bulletthrough, float bulletangle) => throw new System.NotImplementedException();
}

/// <summary>Sets on fire whom it touches.</summary>
public class EntitySoldier3079() : ChangedMonster(effect: 3100022)
{
    public override void StartInit() => throw new System.NotImplementedException();
    public override void OnHitEntity(EntityBase e) => throw new System.NotImplementedException();
}

/// <summary>Answers each hit with two shots, one to either side.</summary>
public class EntitySoldier3086 : EntityMonsterBase
{
    public override bool SetHitted(HittedData data, bool force) => throw new System.NotImplementedException();
}
