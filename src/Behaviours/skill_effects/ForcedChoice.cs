using Game.Save;

namespace Game.Battle;

/// <summary>Every tenth room the hero must give up a skill, in that room or never.</summary>
public sealed class SkillAlone9002008 : SkillAloneBase
{
    private const string Rooms = "curcount", Waits = "isHave";

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall() => OnNextRoom(OnGotoNextRoom);

    private void OnGotoNextRoom(RoomGenerateBase.Room room)
    {
        // A battle that is taken up again comes to the same room a second time.
        if (room.RoomID == Save.BattleIn_GetRoomID())
            return;
        var (passed, every) = (Save.GetPlayerPrefs(ClassName, Rooms), GetInt("roomcount", 10));
        var next = passed >= every ? 0 : passed + 1;
        Save.SetPlayerPrefs(ClassName, Rooms, next);
        if (next == every || next == 0)
            Save.SetPlayerPrefsBool(ClassName, Waits, next == every);
    }
}
