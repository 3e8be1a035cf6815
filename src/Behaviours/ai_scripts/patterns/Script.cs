using ActionBase = Game.Battle.ActionBasic.ActionBase;

namespace Game.Battle;

/// <summary>
/// A script that reads like its steps: <c>class AI3030() : Script(s => [s.Approach(6), s.Attack(), s.Wait(1000)]);</c>. They run one after
/// the other and then again from the first. Times are milliseconds; one number is exact, two are the least and the most.
/// </summary>
/// <param name="again">Whether the steps are made anew for each round, with new draws.</param>
/// <param name="opening">A wait before the first round only.</param>
/// <param name="leaves">Who comes when it dies: which, how many, and how far away at most.</param>
public abstract class Script(Func<WordedScript.Words, ActionBase[]> steps, bool again = false,
    int opening = 0, [IdOf("Character_Char")] (int Id, int Count, int Range)[]? leaves = null)
    : WordedScript(leaves)
{
    private bool hasOpened;

    protected override void OnInit()
    {
        bReRandom = again;
        if (opening > 0 && !hasOpened)
            AddAction(GetActionWaitNew("", opening));
        hasOpened = true;
        Add(steps(Say));
    }
}
