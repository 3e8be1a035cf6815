using Game.Save;

namespace Game.Battle;

public sealed class SkillAlone9002008() : ForcedChoice(10);

/// <summary>Whoever gives one up is healed for it.</summary>
public sealed class SkillAlone9900005() : ForcedChoice(1)
{
    protected override void OnInstall()
    {
        base.OnInstall();
        Publish("recover", GetFloat("recover", 12), over: true);
    }
}

/// <summary>Every few rooms the hero must give up a skill, in that room or never.</summary>
/// <param name="rooms">How many he has before, unless the skill has a "roomcount".</param>
public abstract class ForcedChoice(int rooms) : SkillAloneBase
{
    private const string Rooms = "curcount", Waits = "isHave";

    private static LocalSave Save => LocalSave.Instance;

    protected override void OnInstall() => OnNewRoom(OnGotoNextRoom);

    private void OnGotoNextRoom(RoomGenerateBase.Room room)
    {
        var passed = Save.GetPlayerPrefs(ClassName, Rooms);
        var every = GetInt("roomcount", rooms);
        var next = passed >= every ? 0 : passed + 1;
        Save.SetPlayerPrefs(ClassName, Rooms, next);
        if (next == every || next == 0)
            Save.SetPlayerPrefsBool(ClassName, Waits, next == every);
    }
}
