// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Qel.Util;

namespace Game.Battle;
/// <summary>What makes monsters stronger: the hero's bargains with the gods, the stage, the season.</summary>
public partial class EntityMonsterBase
{
    public void AddAttribute(string? text) => throw new System.NotImplementedException();
    public void AddBuff(int buffid) => throw new System.NotImplementedException();
    /// <summary>Skills of the hero leave texts that each new monster takes on.</summary>
    public void AddAttributes() => throw new System.NotImplementedException();
    public void AddBuffs() => throw new System.NotImplementedException();
    /// <summary>The texts of the stage; an elite has far more health.</summary>
    public void ExcuteSoldierUp() => throw new System.NotImplementedException();
    /// <summary>The texts of the season's day, or all of the week's where the tribe is defended.</summary>
    public void ExcuteSeasonAttributes() => throw new System.NotImplementedException();
    public void ExcuteSeasonGameStarAttributes() => throw new System.NotImplementedException();
}
