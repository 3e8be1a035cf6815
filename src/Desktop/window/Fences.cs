using Silk.NET.OpenGL;

namespace Desktop;

/// <summary>Lets drawing be two pictures ahead at most: without a display nothing else keeps them from piling up in memory.</summary>
public sealed class Fences(GL gl) : IDisposable
{
    private const ulong MaxWaitNanoseconds = 1_000_000_000;

    private nint last;
    private nint secondLast;

    /// <summary>Called after each picture: waits until the one before the last is complete.</summary>
    public void Next()
    {
        Wait(secondLast);
        secondLast = last;
        last = gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
    }

    public void Dispose()
    {
        Wait(secondLast);
        Wait(last);
    }

    private void Wait(nint fence)
    {
        if (fence == 0)
            return;
        gl.ClientWaitSync(fence, SyncObjectMask.Bit, MaxWaitNanoseconds);
        gl.DeleteSync(fence);
    }
}
