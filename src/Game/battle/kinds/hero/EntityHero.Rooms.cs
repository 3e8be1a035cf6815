// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;
using Game.App;
using Qel.Util;

namespace Game.Battle;
/// <summary>What changes from room to room: season skills, hunts, and the dust that the hero raises on its way.</summary>
public partial class EntityHero
{
    public int heroKillCount { get; private set; } = default !;

    public void InitSeasonSkill(DBCKeyValue[]? skills) => throw new System.NotImplementedException();
    public void ClearSeasonSkill() => throw new System.NotImplementedException();
    public List<SkillBase> GetSeasonSkills() => throw new System.NotImplementedException();
    /// <summary>A super skill goes off when the player taps twice.</summary>
    public void InitSuperSkill(int skillid) => throw new System.NotImplementedException();
    public void RemoveOldSuperSkill() => throw new System.NotImplementedException();
    public void DeInitSuperSkill() => throw new System.NotImplementedException();
    public void OnDoubleClick() => throw new System.NotImplementedException();
    public int GetWonderfulSkillCount() => throw new System.NotImplementedException();
    public void OnGotoNextRoom() => throw new System.NotImplementedException();
    public void OnGoToHuntingRoom() => throw new System.NotImplementedException();
    public void OnHeroKill(EntityBase? target) => throw new System.NotImplementedException();
    public override void OnSetPositionBy(Vector3 pos) => throw new System.NotImplementedException();
    public void DoRunBubble(float dis) => throw new System.NotImplementedException();
    public void showRunBubble() => throw new System.NotImplementedException();
}
