using System.Numerics;

namespace Game.Battle;

// Rooms that a run through the chapters does not have yet.
public sealed partial class MapCreator
{
    // LATER: dark rooms, whose light the hero must keep
    public void NotOnceEvent()
    {
    }

    public void SetLimitRoomHit(bool hit)
    {
    }

    public bool IsLightRoom() => false;

    public void CreateLight()
    {
    }

    public void ClearLightRoom()
    {
    }

    public void RemoveLightBuff()
    {
    }

    public int GetLightBuffID() => 0;

    // LATER: hunting, seasons, treasures and collections
    public int SeasonRoomType => 0;

    public int HuntingType => 0;

    public int HuntingRoomID => 0;

    public int SeasonSkillType => 0;

    public int SeasonSkillCid => 0;

    public void StartHunting()
    {
    }

    public bool IsHuntingRoom() => false;

    public bool CanHuntingOpen() => true;

    public void SetHuntingOpen(bool open)
    {
    }

    public bool IsContinueHunting() => false;

    public void ContinueHunting()
    {
    }

    public void CreateHunting()
    {
    }

    public void ClearHuntingRoom(bool isEnd)
    {
    }

    public void UpdateHuntingRoomIndex()
    {
    }

    /// <summary>The gods that the season allows; none means all.</summary>
    public int[] GetGodTypes() => [];

    public void ShowSeasonModel(bool bStart, bool bSuccess, int showType)
    {
    }

    public bool IsTreasureRoom() => false;

    public int GetTreasureRoomChildID() => 0;

    public void UpdateCollection(int id)
    {
    }

    public int GetCollectionID() => 0;

    private void ClearSeasonTypes()
    {
    }

    // LATER: the boss that does not die
    public void InitImmortal()
    {
    }

    public bool IsImmortalState() => false;

    public void ShowImmortalModel(bool bStart, bool bSuccess, int showType)
    {
    }

    // LATER: the box that a room's last monster can leave
    public void InitHellBoxData()
    {
    }

    public bool HaveHellBox() => false;

    public void CreateBox()
    {
    }

    public bool IsHellBoxFighting() => false;

    private void FinishHellBox()
    {
    }

    // LATER: the wonderful fight
    public void InitWonderful()
    {
    }

    public bool IsWonderfulFight() => false;

    // LATER: the grid of bombs and dangers
    public void Bomberman_Init()
    {
    }

    public bool Bomberman_is_empty(Vector3 pos) => false;
}
