using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

public sealed partial class ReleaseManager
{
    private static readonly Action<ReleaseManager>[] endSteps =
    [
        static release => release.Form.Release(),
        static release => release.GoodsCreate.Release(),
        static release =>
        {
            if (release.managers.HasPath)
                release.Path.DeInit();
        },
        static release => release.Entity.DeInit(),
        static release => release.EntityCache.Release(),
        static release => release.Bullet.BulletCleanUp(),
        static release => release.Bullet.Release(),
        static release => release.PlayerBullet.Release(),
        static release => release.Mode.DeInit(),
        static release => release.Effect.Release(),
        static release => release.MapEffect.Release(),
        static _ => LocalModelManager.Instance.Drop_Drop.ClearGoldDrop(),
        static _ => LocalModelManager.Instance.Level_main.ForgetRooms(),
        static _ => TipsManager.Instance.Clear(),
        static _ => Updater.UpdaterDeinit(),
        static _ => GameNode.m_Battle.Destroy(),
        static _ => SoundManager.Instance?.DeInit(),
        static release =>
        {
            if (release.managers.HasMap)
                release.MapCreatorCtrl.Deinit();
        },
        static release => release.Entity.SceneObject.Destroy(),
        static _ => TimeClock.Clear(),
        static _ => GameTools.DestroyChildren(GameNode.m_HP),
        static _ => GameLogic.ForgetFight(),
    ];

    /// <summary>Ends the battle and releases all of its parts. A fault in one of them does not stop the others.</summary>
    public void Release()
    {
        GameTime.Scale = 1;
        // An interrupted run may go on later, so its record must keep what is taken from the hero now.
        var run = LocalSave.Instance.BattleIn;
        LocalSave.Instance.BattleIn = null;
        foreach (var step in endSteps)
            Guard.Call(this, step);
        LocalSave.Instance.BattleIn = run;
        managers = new();
    }
}
