// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using ClientLogic.Data;
using Game.App;
using Game.Save;
using Qel.Util;

namespace Game.Battle;
/// <summary>What the player's equipment, artifacts, gems, cards and the gods' punishments bring into the battle.</summary>
public partial class EntityHero
{
    public void InitEquipSkills() => throw new System.NotImplementedException();
    public ArtizanEquipData GetArtizanData(int ArtizanID) => throw new System.NotImplementedException();
    /// <summary>Cards act through the player's attributes.</summary>
    public void InitCards() => throw new System.NotImplementedException();
    public bool IsCardSkill(int skillId) => throw new System.NotImplementedException();
    /// <summary>In the secret realm the player has taken punishments of the gods upon the hero.</summary>
    public void InitPunishSkill() => throw new System.NotImplementedException();
    public int GetGameRunPunish(int id) => throw new System.NotImplementedException();
    public void InitBabySkills() => throw new System.NotImplementedException();
}
