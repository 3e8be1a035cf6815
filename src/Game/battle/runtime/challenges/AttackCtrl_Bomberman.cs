/*
 * Measures how long the entity has stood still on a free cell and lays a bomb there each time
 * fillSeconds have passed. Init has to run first: it hooks the move event and reads the fill time.
 * Update then drives the timer, the light and the bar, and DeInit unhooks the event and destroys
 * both objects. These are loaded through callbacks and only for the player's own entity, so the
 * timing works without them.
 */
using System.Numerics;
using Game.Core;
using Game.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>Lets the hero lay bombs by standing still, in some challenges. A bar below his cell fills until the next bomb comes.</summary>
public sealed class AttackCtrl_Bomberman
{
    private const int BombBullet = 3033;
    private const long BombAttack = 20;

    private static readonly Vector3 progressOffset = new(0, -50, 0);

    private EntityBase entity = null!;
    private SceneObject? groundLight;
    private SceneObject? progress;
    private ProgressCtrl? progressCtrl;
    private Vector3 cellPosition;
    private float fillSeconds;
    private float standingStartTime;
    /// <summary>
    /// False until the first OnMove(false), so nothing fills before the entity has stopped once.
    /// </summary>
    private bool isStanding;

    public void Init(EntityBase entity)
    {
        this.entity = entity;
        entity.OnMoveEvent += OnMove;
        fillSeconds = GameLogic.Hold.BattleData.Challenge_BombermanTime();
        standingStartTime = Updater.AliveTime;
        if (!entity.IsSelf)
            return;
        var templates = Singletons.Get<Templates>();
        templates.Load("Game/Bomberman/groundlight", light => groundLight = light);
        templates.Load("Game/Bomberman/bomb_progress", bar =>
        {
            progress = bar;
            bar.Transform.SetParent(GameNode.m_InGame, keepWorldPlace: false);
            progressCtrl = bar.GetComponent<ProgressCtrl>();
            // Hidden until Update finds the entity standing on a free cell.
            SetProgressShow(false);
        });
    }

    public void OnMove(bool moving)
    {
        isStanding = !moving;
        if (isStanding)
            standingStartTime = Updater.AliveTime;
    }

    public void Update()
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        cellPosition = map.GetWorldPosition(map.GetRoomXY(entity.position));
        if (groundLight.Exists())
            groundLight.Transform.Position = cellPosition;
        var isFree = isStanding && map.Bomberman_is_empty(entity.position);
        SetProgressShow(isFree);
        if (!isFree)
        {
            // Moves the start along while the entity walks or the cell is taken, so that the next
            // fill begins at zero.
            standingStartTime = Updater.AliveTime;
            return;
        }

        var filledPart = MathQel.Clamp01((Updater.AliveTime - standingStartTime) / fillSeconds);
        SetProgressValue(filledPart);
        if (progress.Exists())
            progress.Transform.LocalPosition = Utils.WorldToUIPoint(cellPosition) + progressOffset;
        if (filledPart < 1)
            return;
        // Adds the fill time rather than taking the present time, which keeps the surplus of a
        // late frame: with 2 seconds to fill and a bomb at 2.1, the next fill already has 0.1.
        standingStartTime += fillSeconds;
        CreateBomb();
    }

    public void SetProgressShow(bool value) => progress.SetActiveSelf(value);

    public void SetProgressValue(float value)
    {
        if (progressCtrl is not null)
            progressCtrl.Value = value;
    }

    /// <summary>
    /// Uses the cell that the last Update stored, so the bomb lies on the cell's position and not
    /// on the entity's.
    /// </summary>
    public void CreateBomb() => GameLogic.Release.Bullet.CreateBullet(shooter: null, BombBullet, cellPosition, angle: 0, bomb =>
    {
        if (bomb is null)
            return;
        bomb.Transform.Rotation = Quaternion.Identity;
        bomb.SetTarget(null);
        bomb.mBulletTransmit?.SetAttack(BombAttack);
    });

    public void DeInit()
    {
        entity.OnMoveEvent -= OnMove;
        if (groundLight.Exists())
            groundLight.Destroy();
        if (progress.Exists())
            progress.Destroy();
    }
}
