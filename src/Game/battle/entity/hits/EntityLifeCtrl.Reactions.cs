// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Game.App;

namespace Game.Battle;
/// <summary>Who hears of a hit, and how it looks and sounds.</summary>
public sealed partial class EntityLifeCtrl
{
    /// <summary>A buff that takes one hit and is gone.</summary>
    public bool IsProtectBuff(in HitStruct data) => throw new System.NotImplementedException();
    public bool RemoveProtectBuff(int buffid, bool showEffect) => throw new System.NotImplementedException();
    public bool IsSpecialBullet(in HitStruct data) => throw new System.NotImplementedException();
    /// <summary>A blow that kills at once has a look of its own where a skill says so.</summary>
    public bool PlaySickleEffect(in HitStruct data) => throw new System.NotImplementedException();
    /// <summary>Some of the hero's skills put a buff on whom a critical hit strikes.</summary>
    public void CheckBabySkillCrit(in HitStruct data) => throw new System.NotImplementedException();
}
