namespace Velkor.Engine.Sound;

enum Wave { Sine, Triangle, Saw, Noise }
