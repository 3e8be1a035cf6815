using System.Numerics;
using Game.Core;

namespace Game.Battle;

/// <summary>Walks the hero. An arrow at its feet shows where the stick points, and skills are told of each move.</summary>
public sealed class MoveControlHero : MoveControl
{
    /// <summary>How far the stick is pushed for one unit on the ground.</summary>
    private const float StickUnits = 60;

    private SceneObject? footDirection;

    private EntityHero? EntityHero => m_Entity as EntityHero;

    public override void OnInit() => ShowDirection(false);

    public override void MoveStartVirtual()
    {
        ShowDirection(true);
        GameLogic.Release.Mode?.RoomGenerate?.PlayerMove();
        EntityHero?.DoMoveStart();
    }

    public override void MovingVirtual(JoyData data)
    {
        if (footDirection.Exists())
        {
            var direction = new Vector3(data.direction.X, 0, data.direction.Z / GameLogic.RoomScaleZ);
            footDirection.Transform.LocalPosition = direction * data.length / StickUnits;
        }

        EntityHero?.DoMoving(data);
    }

    public override void MoveEndVirtual()
    {
        ShowDirection(false);
        EntityHero?.DoMoveEnd();
    }

    private void ShowDirection(bool show)
    {
        // The arrow may be loaded later than the hero.
        if (!footDirection.Exists())
            footDirection = EntityHero?.FootDirection?.Find("Direction");
        footDirection.SetActiveSelf(show);
    }
}

/// <summary>Walks a hero that steers itself. It turns at once, even while a hit pushes it.</summary>
public sealed class MoveControlHeroAI : MoveControl
{
    public override void OnMoveSpeedUpdate() => FollowStick();
}

/// <summary>Tells to which fighter a body belongs.</summary>
public sealed class HeroScriptedControl : Component
{
    [ForScripts]
    public EntityBase? m_Entity { get; private set; }

    public void Init(EntityBase entity) => m_Entity = entity;
}
