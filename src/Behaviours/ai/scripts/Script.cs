using ActionBase = Game.Battle.ActionBasic.ActionBase;

namespace Game.Battle;

/// <summary>
/// A script that reads like its steps: <c>class AI3030() : Script(s => [s.Approach(6), s.Attack(), s.Wait(1000)]);</c>. They run one after
/// the other and then again from the first. Times are milliseconds; one number is exact, two are the least and the most.
/// </summary>
/// <param name="rerolls">Whether the steps are made anew for each round, with new draws.</param>
/// <param name="openingMs">A wait before the first round only.</param>
/// <param name="successors">Who comes when it dies: which, how many, and how far away at most.</param>
public abstract class Script(Func<WordedScript.Words, ActionBase[]> steps, bool rerolls = false,
    int openingMs = 0, [IdOf("Character_Char")] (int Id, int Count, int Range)[]? successors = null)
    : WordedScript(successors)
{
    private bool hasOpened;

    protected override void OnInit()
    {
        bReRandom = rerolls;
        if (openingMs > 0 && !hasOpened)
            AddAction(GetActionWaitNew("", openingMs));
        hasOpened = true;
        Add(steps(Say));
    }
}
