namespace Velkor.Zentrix.Look;

public static class ButtonTasks
{
    /// <summary>Runs a task when pressed, and can't be pressed again before it ends.</summary>
    public static Button Do(this Button button, Func<Task> task)
    {
        button.Clicked += async () =>
        {
            button.Interactable = false;
            try
            {
                await task();
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
            button.Interactable = true;
        };
        return button;
    }
}
