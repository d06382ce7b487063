namespace LocalServer.Competitions;

readonly record struct Price(long Cents = 0, long Gems = 0);
