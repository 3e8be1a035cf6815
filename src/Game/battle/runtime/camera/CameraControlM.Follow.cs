using System.Numerics;
using Com.Manager;

namespace Game.Battle;

public sealed partial class CameraControlM
{
    /// <summary>The longest time for which the view shows something other than the hero.</summary>
    private const float TimeOutSeconds = 3.5f;

    /// <summary>Units a second. That is faster than any hero, so the view usually stays on him.</summary>
    private const float FollowSpeed = 30;

    private readonly List<Action> returnCallbacks = [];
    private float speed = FollowSpeed;
    private SceneObject? followTarget;
    private bool isFollowSelf = true;
    private float leftHeroTime;
    private Sequence? returnTimer;

    private static SceneObject? Hero => GameLogic.Self?.SceneObject;

    /// <summary>Shows something else for a while, then the hero again.</summary>
    /// <param name="followTime">Seconds that the view needs to get there. It needs as many to get back.</param>
    /// <param name="delay">Seconds for which the view stays there.</param>
    /// <param name="force">
    /// Whether the view moves even if it already shows something else. Otherwise only the callback waits for the end of that.
    /// </param>
    /// <param name="callBack">Called when the hero is in the picture again.</param>
    public void SetFollowTarget(SceneObject target, float followTime, float delay, bool force, Action? callBack = null)
    {
        if (callBack is not null)
            returnCallbacks.Add(callBack);
        if (!force && followTarget.Exists() && followTarget != Hero)
            return;
        leftHeroTime = BattleTime.Now;
        isFollowSelf = false;
        followTarget = target;
        // It only moves as far as it follows the hero: whoever looks at a guest at the wall wants to see the room, not what lies outside.
        MoveTo(() => CameraLimitPos(GetTargetPosition()), followTime);
        returnTimer?.Kill();
        // The view comes back even while the game is paused.
        returnTimer = Tweens.New().InRealTime().Wait(followTime + delay).Call(() => ReturnToHero(followTime));
    }

    public Vector3 GetTargetPosition()
    {
        if (!followTarget.Exists())
            followTarget = Hero;
        return followTarget?.Transform.Position ?? Transform.Position;
    }

    /// <summary>Lets the view follow slowly, while something is shown.</summary>
    public void SetCameraSpeed(float speed) => this.speed = speed;

    public void ResetCameraSpeed() => speed = FollowSpeed;

    /// <summary>Lets the view follow the hero again if it has shown something else for too long.</summary>
    public void TimeOutCheck()
    {
        if (BattleTime.Now - leftHeroTime <= TimeOutSeconds)
            return;
        isFollowSelf = true;
        // During a hunt, the view may stand still on purpose.
        if (Map.mTransfer?.isHunting == false)
            CameraFollow = true;
    }

    void IFixedUpdate.FixedUpdate()
    {
        if (GameLogic.Paused || !GameLogic.InGame || GameLogic.Release.Game.RoomState is not (RoomState.Runing or RoomState.Throughing))
            return;
        if (GameLogic.Self is not { } hero || hero.GetIsDead())
            return;
        if (isFollowSelf && CameraFollow)
            Follow(GetTargetPosition());
        else
            TimeOutCheck();
    }

    private void Follow(Vector3 target)
    {
        var position = Transform.Position;
        var step = speed * BattleTime.Delta;
        if (Vector3.Distance(position, target) > step)
            target = position + Vector3.Normalize(target - position) * step;
        SetCameraPosition(CameraFreePerspective ? CameraLimitPos(position, target) : target);
    }

    private void ReturnToHero(float seconds)
    {
        followTarget = Hero;
        if (followTarget is null)
            isFollowSelf = true;
        else
            MoveTo(() => CameraLimitPos(GetTargetPosition()), seconds).OnComplete(OnReturned);
    }

    private void OnReturned()
    {
        isFollowSelf = true;
        var callbacks = returnCallbacks.ToArray();
        returnCallbacks.Clear();
        foreach (var callback in callbacks)
            Guard.Call(callback, static c => c());
    }
}
