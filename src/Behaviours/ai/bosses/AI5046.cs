namespace Game.Battle;

/// <summary>
/// Draws one of six moves. Every twenty seconds it may leap to the middle of the room, fix its eye on the hero and attack for a long time.
/// </summary>
public sealed class AI5046 : WordedScript
{
    private const int EyeEffect = 10007502;
    private const int VolleyShotCount = 3;
    private const float GazePauseSeconds = 20, WarningSeconds = 1.6f;

    private readonly OwnEffect eye = new();
    private bool canGaze, hasWon;

    protected override void OnInitOnce()
    {
        bReRandom = true;
        RestFromGaze();
    }

    protected override void OnAIDeInit() => eye.End();

    protected override void OnInit()
    {
        Func<ActionBase[]>[] moves = [
            () => [Say.Attack(Say.Weapon(1, 5124)), Say.Wait(1000), Say.Attack(Say.Weapon(3, 8072)), Say.Wait(3000)],
            () => [.. Volley(), .. Say.Either(() => [], () => [Say.Wait(500), .. Volley()])],
            () => [.. Say.Times(3, () => Say.Seq(Say.Attack(Say.Weapon(2, 5127)), Say.Wait(100))), Say.Wait(500)],
            () => [Say.Wander(800, 1200)],
            () => [Say.Attack(), Say.Wait(100)],
            () => [Say.Attack(Say.Weapon(5, 8083)), Say.Wait(5100)],
        ];
        // PickMove remembers the last moves of each list, so the list with the gaze is a list of its own.
        Add(canGaze ? Say.PickMove(maxInARow: 1, [Gaze, .. moves]) : Say.PickMove(maxInARow: 1, moves));
    }

    /// <summary>When the hero has fallen the eye closes, and the boss draws another move.</summary>
    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        var isWon = !GameLogic.Self.IsAlive();
        if (isWon && !hasWon)
        {
            eye.End();
            ReRandomAI();
        }

        hasWon = isWon;
    }

    private ActionBase[] Volley() =>
        [.. Say.Times(VolleyShotCount, () => Say.Seq(Say.Attack(Say.Weapon(0, 5123)), Say.Wait(200))), Say.Wait(1000)];

    private ActionBase[] Gaze()
    {
        var leap = Say.LeapToCenter();
        return m_Entity.m_EntityData.IsDizzy()
            ? [leap]
            : [leap, Say.Do(_ => FixEyeOnHero()), Say.Attack(Say.Weapon(6, 8085)), Say.Wait(16000), Say.Do(_ => RestFromGaze())];
    }

    private void FixEyeOnHero()
    {
        GameLogic.Self?.PlayEffect(EyeEffect, onLoaded: loaded =>
        {
            eye.Shown = loaded;
            GameLogic.ShowSide(loaded, m_Entity);
        });
        GameLogic.Warn("死亡之眼正在凝视你", WarningSeconds, m_Entity);
    }

    private void RestFromGaze()
    {
        eye.End();
        canGaze = false;
        After(GazePauseSeconds, () => canGaze = true);
    }
}
