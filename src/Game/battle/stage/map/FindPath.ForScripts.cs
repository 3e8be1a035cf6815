namespace Game.Battle;

public sealed partial class FindPath
{
    /// <summary>The pool of the marks that show a path. Whoever wants them makes it.</summary>
    private const string MarkPool = "Sphere";

    public SceneObject? GetSphere() => PathObjectPool.Get(MarkPool);

    public void CacheSphere(SceneObject sphere) => PathObjectPool.Release(MarkPool, sphere);
}
