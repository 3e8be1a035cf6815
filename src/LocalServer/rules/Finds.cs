using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>The equipment that a chapter gives: first some that everyone gets, then by chance.</summary>
internal static class Finds
{
    public static IEnumerable<RewardData> Draw(Request r, int firstStep)
    {
        var (steps, before) = (r.Server.Rules.Drop_FakeDrop, r.Player.Progress.Finds++);
        var step = steps.GetBeanById(firstStep);
        // Each step holds for so many finds; the last one leads to itself.
        while (step is not null && before >= step.RandNum && step.JumpDrop != step.ID)
        {
            before -= step.RandNum;
            step = steps.GetBeanById(step.JumpDrop);
        }

        return step is null ? [] : Drops.Open(r, step.DropID);
    }
}
