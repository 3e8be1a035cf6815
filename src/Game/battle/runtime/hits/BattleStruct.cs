namespace Game.Battle;

/// <summary>What goes to a fighter besides hits.</summary>
public static class BattleStruct
{
    /// <summary>How a buff comes to a fighter, or goes.</summary>
    public struct BuffStruct
    {
        public EntityBase? entity; // who gave it
        [IdOf("Buff_alone")] public int buffId;
        public float[]? args;
        public int mSkillLevel, mSkillType;
        public HitSourceType SourceType;
    }

    /// <summary>From which skill a bullet has its debuff.</summary>
    public struct DeBuffStruct
    {
        public int mSkillLevel, mSkillType;
    }

    public struct HittedAllStruct
    {
        public EntityBase? entity;
    }

    public struct DeadStruct
    {
        public EntityBase? entity;
    }
}
