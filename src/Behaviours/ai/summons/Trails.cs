using System.Numerics;

namespace Game.Battle;

/// <summary>
/// Pieces of ground that a fighter leaves behind, one for each unit of its way. They hurt enemies that stand on them, and give them a
/// buff. Without the fighter they could not hurt any more, so they end with it.
/// </summary>
public sealed class SummonTrail
{
    private const float PieceLength = 1, HitPauseSeconds = 0.2f;

    private readonly EntityBase owner;
    [IdOf("Fx_fx")] private readonly int effect;
    [IdOf("Buff_alone")] private readonly int buff;
    private readonly List<BulletTriggerCtrl> pieces = [];
    private float distanceSincePiece;

    public SummonTrail(EntityBase owner, [IdOf("Fx_fx")] int effect, [IdOf("Buff_alone")] int buff)
    {
        this.owner = owner;
        this.effect = effect;
        this.buff = buff;
        owner.Event_PositionBy += OnPositionBy;
    }

    public void End()
    {
        owner.Event_PositionBy -= OnPositionBy;
        foreach (var piece in pieces)
            piece.SetDestroyTime(0);
    }

    /// <summary>Lays one piece a step at most; the rest of the way counts for the next.</summary>
    private void OnPositionBy(Vector3 step)
    {
        distanceSincePiece += step.Length();
        if (distanceSincePiece < PieceLength)
            return;
        distanceSincePiece -= PieceLength;
        if (GameLogic.PlaceArea(effect, owner.position, owner, attackRatio: 1, buff) is not { } piece)
            return;
        piece.SetTriggerType(BulletTriggerType.BulletTriggerType_1);
        piece.SetHitTime(HitPauseSeconds, firstHit: false);
        pieces.Add(piece);
        piece.SetOnDestroyAction(_ => pieces.Remove(piece));
    }
}

/// <summary>Follows the hero, and leaves a trail that hurts.</summary>
public sealed class AI1824 : WordedScript
{
    private const float MaxHeroDistance = 5;

    private enum State
    {
        None,
        Idle,
        Follow,
    }

    private SummonTrail? trail;
    private State currentState;

    /// <summary>Whether the hero has begun to walk while he was far. Then it comes all the way to him, even if he stops.</summary>
    private bool hasHeroSetOff;

    protected override void OnInitOnce()
    {
        trail = new(m_Entity, effect: 3500149, buff: 9034);
        if (GameLogic.Self is { } hero)
            hero.OnMoveEvent += OnHeroMove;
    }

    protected override void OnAIDeInit()
    {
        trail?.End();
        if (GameLogic.Self is { } hero)
            hero.OnMoveEvent -= OnHeroMove;
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (GameLogic.Self is not { } hero || !GetIsAlive())
            return;
        var isHeroFar = Vector3.Distance(hero.position, m_Entity.position) > MaxHeroDistance;
        var follows = isHeroFar && (hasHeroSetOff || hero.IsMoving());
        hasHeroSetOff &= follows;
        var state = follows ? State.Follow : State.Idle;
        if (state == currentState)
            return;
        currentState = state;
        ActionClear();
        AddAction(state == State.Follow
            ? new AIMoveFollowTarget(m_Entity, hero, MaxHeroDistance, maxSeconds: 0)
            : new AIMove1002(m_Entity, 800, 1200, range: 10));
    }

    private void OnHeroMove(bool isStarting) => hasHeroSetOff |= isStarting;
}
