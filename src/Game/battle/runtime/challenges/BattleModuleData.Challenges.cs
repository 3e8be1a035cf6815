/*
 * Ends the running challenge, then creates the next one by a class name built from the activity's
 * first argument.
 */
using Game.Services;

namespace Game.Battle;

public sealed partial class BattleModuleData
{
    /// <summary>Makes the challenge of an activity; 0 ends the one that is there.</summary>
    public void Challenge_Init(int id)
    {
        Challenge_DeInit();
        ActiveID = id;
        if (id == 0 || ActiveData is not { } activity)
            return;
        if (activity.Args is not [var mode, ..])
        {
            SdkManager.CrashReport(nameof(BattleModuleData), "InitChallengeData args length == 0.");
            return;
        }

        // Only the part before a colon counts: "105:60" would give ChallengeMode105.
        challenge = ChallengeModeBase.Create($"ChallengeMode{mode.Split(':')[0]}");
        challenge?.Init(activity);
    }
}
