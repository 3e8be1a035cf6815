using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>Players, monsters and things of a scene.</summary>
public partial class GraphicInterface
{
    /// <summary>The player's data has come for the first time on this connection: the game can begin.</summary>
    public virtual void OnNewMainPlayerModel(ClientPlayer player) { }
    public virtual void OnMainPlayerFirstEnterScene() { }
    public virtual void OnExpUp(bool isAdd, int addExp, int worldAdd, int propAdd) { }
    public virtual void OnLockObj(uint objID) { }
    public virtual void OnUpdateMainPlayerCharName() { }
    public virtual void OnPlayerDie(PDPlayerDie input) { }
    public virtual void OnPlayerDieResult() { }
    public virtual void OnUpdateMonsterModel(ClientMonster monster, PDMonsterModelInfo oldInfo) { }
    public virtual void OnNewFacilityModel(ClientSpecialObj facility) { }
    public virtual void OnNewForceField(ClientSpecialObj forceField) { }
    public virtual void OnNewSpecialObjModel(ClientSpecialObj specialObject) { }
    public virtual void OnNewDisplayBoxModel(ClientDisplayBox displayBox) { }
    public virtual void OnPlayerLevelUp(PDObjLevelUp levelUp, ushort oldLevel) { }
    public virtual void CampSettlement(PDCampSettlement input) { }
    public virtual void OnTouchObjResult(PDTouchObjResult input) { }
    public virtual void OnSceneLineNumList() { }
}
