namespace Engine.Tests;

public sealed class SingletonTests : EngineTest
{
    [Fact]
    public void Thirty_games_run_one_after_the_other()
    {
        for (var game = 0; game < 30; game++)
        {
            var loop = Singletons.Get<GameLoop>();
            var recorder = new SceneObject("thing").AddComponent<Recorder>();
            loop.RunFrame();
            Assert.Equal(1, GameTime.FrameCount);
            Assert.Contains("Update", recorder.Calls);
            Singletons.Reset();
        }
    }

    [Fact]
    public void Services_end_newest_first()
    {
        var ends = new List<string>();
        Singletons.Set(new Old(ends));
        Singletons.Set(new New(ends));
        Singletons.Reset();
        Assert.Equal(["new", "old"], ends);
    }

    private sealed class Old(List<string> ends) : IDisposable
    {
        public void Dispose() => ends.Add("old");
    }

    private sealed class New(List<string> ends) : IDisposable
    {
        public void Dispose() => ends.Add("new");
    }
}
