using Engine.Models;

namespace Game.Battle;

/// <summary>
/// An arrow. Its model may have a clip for the end of its way, one for a wall or a fighter that it hits, and a crack for the ground.
/// </summary>
public class Bullet1001 : BulletBase
{
    private ClipPlayer? clips;
    private SceneObject? crack, wave;

    private string HitClip => field ??= ClassName + "_Wall";

    public override void BoxEnable(bool enable)
    {
        base.BoxEnable(enable);
        wave?.SetActive(enable);
    }

    protected override void OnSetBulletModels()
    {
        clips ??= SceneObject.GetComponentInChildren<ClipPlayer>(alsoInactive: true);
        crack ??= SceneObject.FindDeep("dilie");
        wave ??= SceneObject.FindDeep("wave");
        crack?.SetActive(false);
        // What tumbles all the way goes on.
        if (clips?.Auto == "")
            clips.Stop(rewind: true);
    }

    protected override void OnHitWall() => Play(HitClip);

    protected override void OnHitHero(EntityBase? entity) => Play(HitClip);

    protected override void OnOverDistance()
    {
        Play(ClassName);
        crack?.SetActive(true);
    }

    private void Play(string clip)
    {
        if (clips?.Has(clip) == true)
            clips.Play(clip);
    }
}
