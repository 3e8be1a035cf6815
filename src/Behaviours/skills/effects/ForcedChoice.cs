using Game.Save;

namespace Game.Battle;

public sealed class SkillAlone9002008() : ForcedChoice(defaultRoomsBetween: 10);

/// <summary>Every few rooms the hero must give up a skill, and is healed for it.</summary>
public sealed class SkillAlone9900005() : ForcedChoice(defaultRoomsBetween: 1)
{
    protected override void OnInstall()
    {
        base.OnInstall();
        Publish("recover", GetFloat("recover", 12), replace: true);
    }
}

/// <summary>Every few rooms the hero must give up a skill. If he has not done so by the next room, he no longer has to.</summary>
/// <param name="defaultRoomsBetween">How many rooms lie between two demands, unless the skill has a "roomcount".</param>
public abstract class ForcedChoice(int defaultRoomsBetween) : SkillAloneBase
{
    private const string PassedRoomsKey = "curcount", IsDemandedKey = "isHave";

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall() => OnNewRoom(OnGotoNextRoom);

    private void OnGotoNextRoom(RoomGenerateBase.Room room)
    {
        var passedRooms = Save.GetPlayerPrefs(ClassName, PassedRoomsKey);
        var roomsBetween = GetInt("roomcount", defaultRoomsBetween);
        // The room after a demand takes it back, and begins the count anew.
        var isAfterDemand = passedRooms >= roomsBetween;
        passedRooms = isAfterDemand ? 0 : passedRooms + 1;
        Save.SetPlayerPrefs(ClassName, PassedRoomsKey, passedRooms);
        var isDemanded = passedRooms == roomsBetween;
        if (isDemanded || isAfterDemand)
            Save.SetPlayerPrefsBool(ClassName, IsDemandedKey, isDemanded);
    }
}
