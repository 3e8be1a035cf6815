using System.Reflection;

namespace Game.Tests;

/// <summary>Much is there for scripts and other programs. Whoever reads the game's own code must not stumble over it.</summary>
public sealed class ForScriptsTests
{
    [Fact]
    public void What_the_game_does_not_call_says_so()
    {
        var members = new Callers(new[]
        {
            "Engine",
            "Game",
            "Behaviours",
            "Screens",
            "LocalServer",
            "Mirel",
        }.Select(Assembly.Load)).Members().ToList();
        Assert.True(members.Count(static member => member.IsCalled) > 5000);
        Say("Nothing in the game calls these. Delete them; or, if scripts or other programs do, mark them [ForScripts] or move them to a file Name.ForScripts.cs",
            members.Where(static member => !member.IsCalled && !member.IsForScripts));
        Say("The game calls these, so they are not only for scripts: take [ForScripts] away, or move them back from their file",
            members.Where(static member => member is { IsCalled: true, IsForScripts: true }
                && member.Member.DeclaringType?.IsDefined(typeof(Engine.ForScriptsAttribute)) == false));
    }

    private static void Say(string advice, IEnumerable<(MemberInfo Member, string Place, bool, bool)> found)
    {
        var lines = found.Select(static finding => $"{finding.Place}: {finding.Member.DeclaringType?.Name}.{finding.Member.Name}").ToList();
        Assert.True(lines.Count == 0, $"{advice}:\n{string.Join('\n', lines.Take(50))}");
    }
}
