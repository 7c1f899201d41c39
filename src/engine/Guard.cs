namespace Engine;

/// <summary>An error in a hook, task, listener or callback ends that one only: it goes to the log and the frame goes on.</summary>
public static class Guard
{
    public static void Run(Action action)
    {
        try { action(); }
        catch (Exception error) { Log.Exception(error); }
    }
}
