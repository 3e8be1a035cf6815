namespace Game.Battle;

/// <summary>The data of what is done to a fighter, except for hits.</summary>
public static class BattleStruct
{
    /// <summary>A buff that a fighter gets or loses.</summary>
    public struct BuffStruct
    {
        public EntityBase? entity; // who gave it
        [IdOf("Buff_alone")] public int buffId;
        public float[]? args;
        public int mSkillLevel, mSkillType;
        public HitSourceType SourceType;
    }

    /// <summary>The skill from which a bullet has its debuff.</summary>
    public struct DeBuffStruct
    {
        public int mSkillLevel, mSkillType;
        public int GiverCount; // how many skills bring it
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
