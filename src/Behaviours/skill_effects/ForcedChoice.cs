using Game.Save;

namespace Game.Battle;

public sealed class SkillAlone9002008() : ForcedChoice(10);

/// <summary>Every few rooms the hero must give up a skill, and is healed for it.</summary>
public sealed class SkillAlone9900005() : ForcedChoice(1)
{
    protected override void OnInstall()
    {
        base.OnInstall();
        Publish("recover", GetFloat("recover", 12), replace: true);
    }
}

/// <summary>Every few rooms the hero must give up a skill. The next room takes the demand back.</summary>
/// <param name="defaultRoomInterval">How many rooms lie between two demands, unless the skill has a "roomcount".</param>
public abstract class ForcedChoice(int defaultRoomInterval) : SkillAloneBase
{
    private const string PassedRoomsKey = "curcount", IsDemandedKey = "isHave";

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall() => OnNewRoom(OnGotoNextRoom);

    private void OnGotoNextRoom(RoomGenerateBase.Room room)
    {
        var passed = Save.GetPlayerPrefs(ClassName, PassedRoomsKey);
        var roomInterval = GetInt("roomcount", defaultRoomInterval);
        var nextPassed = passed >= roomInterval ? 0 : passed + 1;
        Save.SetPlayerPrefs(ClassName, PassedRoomsKey, nextPassed);
        if (nextPassed == roomInterval || nextPassed == 0)
            Save.SetPlayerPrefsBool(ClassName, IsDemandedKey, nextPassed == roomInterval);
    }
}
