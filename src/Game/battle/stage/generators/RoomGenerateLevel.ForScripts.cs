namespace Game.Battle;

public partial class RoomGenerateLevel
{
    /// <summary>Who waits before the boss, and before any other room.</summary>
    private const int BeforeBoss = 9003, BeforeRoom = 9009;

    public override void ShowEvent()
    {
        if (!GameLogic.Hold.Guide.GetNeedGuide() && GameLogic.Release.Entity.GetActiveEntityCount() == 0)
            Map.CreateOneGoods(IsBossRoom(currentRoomID + 1) ? BeforeBoss : BeforeRoom, 5, 3, isWorld: false, doorIndex: -1);
    }
}
